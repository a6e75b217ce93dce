/*
 * Types the calls that read news: channels, lists of articles and single articles.
 */
import { question } from './client'
import type { Article, NewsArticle } from './articleRecords'

/**
 * Pages are counted with currentPage and numPerPage here, but with pageNo and pageSize for
 * channels.
 */
export const article_list_web = question<
  { channelId: number; currentPage: number; numPerPage: number; searchKey?: string },
  { data: NewsArticle[] } | null
>('article_list_web')
export const channel_list_web = question<{ channelId: number; pageNo: number; pageSize: number }, { id: number; name: string }[]>(
  'channel_list_web',
)
export const query_article_detail = question<{ id: number }, Article | null>('query_article_detail')
/**
 * Takes a channel's id, not an article's.
 */
export const query_article_channel_detail = question<{ channelId: number }, Article | null>('query_article_channel_detail')
