import { command } from './client'

export const query_article_detail = command('query_article_detail')
