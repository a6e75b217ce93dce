/** A published text as it is read: news, agreements. */
export interface Article {
  title: string | null
  articleContent: { content: string | null } | null
}

/** A news article as the lists show it. */
export interface NewsArticle {
  id: number
  title: string
  /** As it is to be read. */
  publishTime: string
}
