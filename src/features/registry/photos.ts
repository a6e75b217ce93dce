// The photos of a truck's and a driver's papers: each has a place of its own, and is saved by the id of its stored file.
import type { AttachmentRecord } from '@/commands/records'
import { useUploads, type Uploads } from '@/composables/useUploads'
import { eachField, fieldsOf } from '@/util/fields'
import { photosOf } from '@/util/files'

export type Photos<Photo extends string> = Record<Photo, Uploads>

type Stored<Photo extends string> = { [Field in `${Photo}Attach`]?: AttachmentRecord | null }

/** Begins with the photos of a stored record. */
export function newPhotos<Photo extends string>(
  fields: readonly Photo[],
  record: Stored<Photo> = {},
  failure = '上传图片失败',
): Photos<Photo> {
  const photos = eachField(fields, () => useUploads({ maxCount: 1, maxMegabytes: Infinity, failure }))
  takePhotos(photos, fields, record)
  return photos
}

/** Those of a record take the place of what was there; where it has none, nothing is left. */
export function takePhotos<Photo extends string>(photos: Photos<Photo>, fields: readonly Photo[], record: Stored<Photo>): void {
  for (const field of fields) photos[field].list = photosOf<AttachmentRecord>(record[`${field}Attach`])
}

/** What is still on its way arrives in both. */
export function copyPhotos<Photo extends string>(photos: Photos<Photo>, failure?: string): Photos<Photo> {
  const fields = fieldsOf(photos)
  const copy = newPhotos(fields, {}, failure)
  for (const field of fields) copy[field].files = [...photos[field].files]
  return copy
}

export const photoIds = <Photo extends string>(photos: Photos<Photo>): Record<Photo, string> =>
  eachField(fieldsOf(photos), (field) => photos[field].ids)
