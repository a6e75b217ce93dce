import { expect, it } from 'vitest'
import { checkImgType } from './files'

it.each([
  [{ name: 'photo.JPG' }, true],
  [{ name: 'scan.png' }, true],
  [{ name: '', url: 'https://files.example/1.webp' }, true],
  [{ name: 'photo.Jpg' }, false],
  [{ name: 'a.gif' }, false],
  [{ name: 'contract.pdf', url: 'a.png' }, false],
  [{}, false],
])('%j shows as a picture: %s', (file, picture) => expect(checkImgType(file)).toBe(picture))
