/*
 * Takes a screenshot of an element and decodes the QR code in it. The browser unpacks the picture
 * into raw pixels, so no image decoder is needed on the test's side.
 */
import type {Locator} from '@playwright/test'
import decodeQR from 'qr/decode.js'

/** What a camera would read from a picture of the element. */
export async function readQrCode(code: Locator): Promise<string> {
  // Base64, because a string passes into the page unchanged.
  const picture = (await code.screenshot()).toString('base64')
  const {width, height, pixels} = await code.page().evaluate(async base64 => {
    const bitmap = await createImageBitmap(new Blob([Uint8Array.from(atob(base64), byte => byte.charCodeAt(0))]))
    const canvas = new OffscreenCanvas(bitmap.width, bitmap.height).getContext('2d')
    if (!canvas) throw new Error('the browser cannot draw')
    canvas.drawImage(bitmap, 0, 0)
    const {width, height, data} = canvas.getImageData(0, 0, bitmap.width, bitmap.height)
    return {width, height, pixels: new Uint8Array(data.buffer)}
  }, picture)
  return decodeQR({width, height, data: pixels})
}
