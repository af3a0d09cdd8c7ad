/** The service may write the name in either way. */
const GAS_ACCOUNT = /gas ?account|zodoveraze/i
/** One line of words. A dot within a word would name a site. */
const WORDS = /^(?:[\p{L}\d ,:;!?'"()-]|\.(?=\s|$))+$/u
const HEX = /\b(?:0x[\da-f]*|[\da-f]{16,})\b/i

/**
 * Whether a login text may be signed unseen: plain words that name the address and the gas account. Signed bytes can be a
 * Safe's consent to a transaction, and the login text of another site logs in there.
 */
export function isPlainLogin(text: string, address: string): boolean {
  const around = text.toLowerCase().split(address.toLowerCase())
  const words = around.join(' ')
  return around.length > 1 && GAS_ACCOUNT.test(words) && WORDS.test(words) && !HEX.test(words)
}
