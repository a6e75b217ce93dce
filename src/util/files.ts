/** Whether a file shows as a picture. */
export const checkImgType = (file: { name?: string | null; url?: string | null }): boolean =>
  /\.(jpg|jpeg|png|GIF|JPG|PNG|webp|svg|tiff)$/.test(file.name || file.url || '')
