import {Asset} from 'expo-asset'
import type {FontFamilies} from './FontFamilies'
import type {FontFile} from './scriptFonts.web'

export type {FontFamilies} from './FontFamilies'

/** One file holds every weight. The first is needed at once, the others come when a page shows their letters. */
const files: FontFile[] = [
  {
    font: require('@fontsource-variable/nunito/files/nunito-latin-wght-normal.woff2'),
    unicodeRange:
      'U+0000-00FF,U+0131,U+0152-0153,U+02BB-02BC,U+02C6,U+02DA,U+02DC,U+0304,U+0308,U+0329,U+2000-206F,U+20AC,U+2122,U+2191,U+2193,U+2212,U+2215,U+FEFF,U+FFFD',
  },
  {
    font: require('@fontsource-variable/nunito/files/nunito-latin-ext-wght-normal.woff2'),
    unicodeRange:
      'U+0100-0101,U+0104-0127,U+012A-0130,U+0132-0151,U+0154-0167,U+016A-019F,U+01A2-01AE,U+01B1-02BA,U+02BD-02C5,U+02C7-02CC,U+02CE-02D7,U+02DD-02FF,U+1D00-1DBF,U+1E00-1E9F,U+2020,U+20A0-20AA,U+20AD-20C0,U+2113,U+2C60-2C7F,U+A720-A7FF',
  },
  {
    font: require('@fontsource-variable/nunito/files/nunito-vietnamese-wght-normal.woff2'),
    unicodeRange:
      'U+0102-0103,U+0110-0111,U+0128-0129,U+0168-0169,U+01A0-01A1,U+01AF-01B0,U+0300-0301,U+0303,U+0309,U+0323,U+1EA0-1EF9,U+20AB',
  },
  {
    font: require('@fontsource-variable/nunito/files/nunito-cyrillic-wght-normal.woff2'),
    unicodeRange: 'U+0400-045F,U+0490-0491,U+04B0-04B1,U+2116',
  },
]

let ownFaces: FontFace[] = []
let scriptFaces: Map<string, FontFace[]> | undefined

export async function loadFonts(families: FontFamilies): Promise<void> {
  const [needed = [], ...later] = files.map(file => facesOf(file, families))
  ownFaces = [...needed, ...later.flat()]
  putFirst(ownFaces)
  await Promise.allSettled(needed.map(face => face.load()))
}

export async function loadScriptFonts(families: FontFamilies, language: string): Promise<void> {
  const {scriptFonts} = await import('./scriptFonts.web')
  scriptFaces ??= new Map(
    Object.entries(scriptFonts).map(([code, slices]) => [code, slices.flatMap(file => facesOf(file, families))]),
  )
  // Chinese, Japanese and Korean share signs, and each draws them in its own way.
  putFirst([...scriptFaces.values(), scriptFaces.get(language) ?? [], ownFaces].flat())
}

/** A face that is declared with one weight draws every text in it, whatever weight the text asks for. */
function facesOf({font, unicodeRange}: FontFile, {regular, medium, bold, heavy, system}: FontFamilies): FontFace[] {
  const weights = {[regular]: '400', [medium]: '500', [bold]: '700', [heavy]: '900', [system]: '200 1000'}
  const source = `url(${Asset.fromModule(font).uri})`
  return Object.entries(weights).map(([family, weight]) => new FontFace(family, source, {weight, unicodeRange}))
}

/** Of the faces that have a letter, the browser takes the one that was added last. */
function putFirst(faces: FontFace[]) {
  for (const face of faces) {
    document.fonts.delete(face)
    document.fonts.add(face)
  }
}
