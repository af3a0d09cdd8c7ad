import {provideBuffer} from '../buffer'

/** The codec of animated QR codes (BC-UR). It is heavy. */
export async function loadBcUr() {
  await provideBuffer()
  return import('@ngraveio/bc-ur')
}

/** The codec of the records inside such codes. */
export function loadCbor() {
  return import('cborg')
}
