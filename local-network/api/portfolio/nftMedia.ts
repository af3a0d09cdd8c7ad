/*
 * Gives NFTs their media links and serves the files behind them. mediaOf writes links below
 * /static/, and readMediaFile answers for the same names, so both share the constants for the
 * folder and the video. Pictures are drawn on request from a hash of the name and need no storage.
 */
import {createHash} from 'node:crypto'
import {readFileSync} from 'node:fs'
import type {NFTItem} from '@/core/foundation/api/records/nfts'
import type {World} from '../World'

const PICTURES = 'pictures/'
const VIDEO = 'ripples.mp4'

type Media = Pick<NFTItem, 'content_type' | 'content' | 'thumbnail_url'>

/**
 * A video still gets a drawn picture as its thumbnail.
 */
export function mediaOf({url}: World, name: string, isVideo: boolean): Media {
  const thumbnail_url = `${url}/static/${PICTURES}${encodeURIComponent(name)}`
  if (isVideo) return {content_type: 'video_url', content: `${url}/static/${VIDEO}`, thumbnail_url}
  return {content_type: 'image_url', content: thumbnail_url, thumbnail_url}
}

/** Nothing if the static file of this name is no NFT's. */
export function readMediaFile(name: string): {type: string; body: string | Buffer} | undefined {
  if (name === VIDEO) return {type: 'video/mp4', body: readFileSync(new URL(VIDEO, import.meta.url))}
  return name.startsWith(PICTURES) ? {type: 'image/svg+xml', body: drawPicture(name)} : undefined
}

/** Coloured discs whose places and colours follow from the name. */
function drawPicture(name: string): string {
  const bytes = createHash('sha256').update(name).digest()
  // The seven discs use bytes 0 to 27 of the 32-byte hash, four each, so the hue from bytes 30 and
  // 31 is independent of them.
  const hue = bytes.readUInt16BE(30) % 360
  const discs = Array.from({length: 7}, (_, index) => {
    const [x, y, size = 0, shade = 0] = bytes.subarray(index * 4)
    const fill = `hsl(${(hue + (shade >> 1)) % 360}, 75%, 62%)`
    return `<circle cx="${x}" cy="${y}" r="${24 + (size >> 2)}" fill="${fill}" opacity="0.75"/>`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" width="512" height="512" viewBox="0 0 256 256">
<rect width="256" height="256" fill="hsl(${hue}, 45%, 22%)"/>${discs.join('')}
</svg>`
}
