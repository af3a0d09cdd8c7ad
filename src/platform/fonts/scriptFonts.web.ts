/// <reference types="expo/types/metro-require" />
import hongKong from '@fontsource-variable/noto-sans-hk/unicode.json'
import japanese from '@fontsource-variable/noto-sans-jp/unicode.json'
import korean from '@fontsource-variable/noto-sans-kr/unicode.json'
import simplified from '@fontsource-variable/noto-sans-sc/unicode.json'
import thai from '@fontsource-variable/noto-sans-thai/unicode.json'
import type {OtherScript} from './otherScripts'

export interface FontFile {
  font: number
  unicodeRange: string
}

/** A font is cut into about a hundred numbered files. The browser fetches those whose letters a page shows. */
const files = require.context(
  '../../../node_modules/@fontsource-variable',
  true,
  /noto-sans-\w+-(\d+|thai)-wght-normal\.woff2$/,
)

/** A computer may have none of these fonts. */
export const scriptFonts: Record<OtherScript, FontFile[]> = {
  'th-TH': slices('thai', thai),
  'ko-KR': slices('kr', korean),
  'ja-JP': slices('jp', japanese),
  'zh-Hant': slices('hk', hongKong),
  'zh-CN': slices('sc', simplified),
}

function slices(name: string, ranges: Record<string, string>): FontFile[] {
  const paths = new Set(files.keys())
  return Object.entries(ranges).flatMap(([slice, unicodeRange]) => {
    const path = `./noto-sans-${name}/files/noto-sans-${name}-${slice.replace(/[[\]]/g, '')}-wght-normal.woff2`
    return paths.has(path) ? {font: files<number>(path), unicodeRange} : []
  })
}
