/** Who has no photo yet may have a record of one all the same, without an address. */
export const photosOf = <Photo extends { path: string }>(record: Photo | null | undefined): Photo[] => (record?.path ? [record] : [])
export const photoOf = <Photo extends { path: string }>(record: Photo | null | undefined): Photo | null => photosOf(record)[0] ?? null

/** Whether a file shows as a picture. */
export const checkImgType = (file: { name?: string | null; url?: string | null }): boolean =>
  /\.(jpg|jpeg|png|GIF|JPG|PNG|webp|svg|tiff)$/.test(file.name || file.url || '')
