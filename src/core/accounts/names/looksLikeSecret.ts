const SEVERAL_WORDS = /\S[\s,]+\S/
const ONLY_HEX = /^(0x)?[0-9a-f]+$/i
const MORE_HEX_THAN_AN_ADDRESS = /[0-9a-f]{41}/i

/** A seed phrase or a private key in the wrong field, or the start of one that is being typed. No name looks like this. */
export function looksLikeSecret(text: string): boolean {
  return [SEVERAL_WORDS, ONLY_HEX, MORE_HEX_THAN_AN_ADDRESS].some(shape => shape.test(text.trim()))
}
