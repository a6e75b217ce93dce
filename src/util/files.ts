/** What lies in a place for one. */
export const photosOf = <Photo>(record: Photo | null | undefined): Photo[] => (record ? [record] : [])

/** The same as commands take it: with its path as `url`, too. */
export const photoList = <Photo extends { path: string }>(record: Photo | null | undefined) =>
  photosOf(record).map((photo) => ({ ...photo, url: photo.path }))

/** One without an address can't be shown or sent: it has to be taken again. */
export const photoOf = <Photo extends { path: string }>(record: Photo | null | undefined): Photo | null => (record?.path ? record : null)

/** Whether a file shows as a picture. */
export const checkImgType = (file: { name?: string | null; url?: string | null }): boolean =>
  /\.(jpg|jpeg|png|GIF|JPG|PNG|webp|svg|tiff)$/.test(file.name || file.url || '')
