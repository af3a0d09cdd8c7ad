/**
 * The service may write the name in either way. In two lines it is none: "Signing in does not cost any gas", and then
 * "Account: 0x…".
 */
const GAS_ACCOUNT = /gas[^\S\r\n]?account|zodoveraze/i
/** One line of words. A dot within a word would name a site. */
const WORDS = /^(?:[\p{L}\d ,:;!?'"()-]|\.(?=\s|$))+$/u
const HEX = /\b(?:0x[\da-f]*|[\da-f]{16,})\b/i

/** Whether a signature of the text may log in to the gas account: it names that and the address. */
export function isLogin(text: string, address: string): boolean {
  return text.toLowerCase().includes(address.toLowerCase()) && GAS_ACCOUNT.test(text)
}

/**
 * Whether a login text may be signed unseen: it has nothing but plain words and the address. Signed bytes can be a Safe's
 * consent to a transaction, and the login text of another site logs in there.
 */
export function isPlainLogin(text: string, address: string): boolean {
  const words = text.toLowerCase().split(address.toLowerCase()).join(' ')
  return isLogin(text, address) && WORDS.test(words) && !HEX.test(words)
}
