/** Sharp enough to read a weighbridge ticket, small enough for a yard's connection. */
export const pictureShape = { side: 2560, quality: 85 }
