import {openapi} from '@/core/foundation/api/openapi'
import {queryClient} from '@/core/foundation/query/queryClient'

/** A server that stays silent must not hold a signature back for ever. */
const PATIENCE_MS = 10_000
/** Its wording hardly ever changes, and a page can ask for any number of signatures at once. */
const KEPT_MS = 60_000

/**
 * The service may write the name in either way. In two lines it is none: "Signing in does not cost any gas", and then
 * "Account: 0x…".
 */
const GAS_ACCOUNT = /gas[^\S\r\n]?account|zodoveraze/i
/** One line of words. A dot within a word would name a site. */
const WORDS = /^(?:[\p{L}\d ,:;!?'"()-]|\.(?=\s|$))+$/u
const HEX = /\b(?:0x[\da-f]*|[\da-f]{16,})\b/i

/**
 * Whether a signature of the text logs in to the gas account of the address: it is what the service gives to sign for it.
 * While the service cannot be asked, the words must tell.
 */
export async function isLogin(text: string, address: string): Promise<boolean> {
  const own = await queryClient
    .fetchQuery({
      queryKey: ['gasAccountSignText', address.toLowerCase()],
      queryFn: () => openapi.getGasAccountSignText(address, {timeout: PATIENCE_MS}),
      staleTime: KEPT_MS,
      gcTime: KEPT_MS,
    })
    .catch(() => undefined)
  return own ? isSameWording(text, own.text) : namesGasAccount(text, address)
}

/** Each login has other numbers, such as times, and may have one other word: a nonce can be of letters alone. */
function isSameWording(text: string, own: string): boolean {
  const ownWords = wordsWithoutNumbers(own)
  // The text is a page's, and may have any number of words.
  const words = wordsWithoutNumbers(text, ownWords.length + 1)
  const same = words.filter((word, index) => word === ownWords[index]).length
  return words.length === ownWords.length && same >= Math.max(1, words.length - 1)
}

/** A number may have letters among its digits, as an address has. */
function wordsWithoutNumbers(text: string, most?: number): string[] {
  const words = text.toLowerCase().split(/\s+/, most)
  return words.map(word => word.replace(/[\w-]+/g, part => (/\d/.test(part) ? '#' : part)))
}

function namesGasAccount(text: string, address: string): boolean {
  return text.toLowerCase().includes(address.toLowerCase()) && GAS_ACCOUNT.test(text)
}

/**
 * Whether a login text may be signed unseen: it has nothing but plain words, the name of the gas account and the address.
 * Signed bytes can be a Safe's consent to a transaction, and the login text of another site logs in there.
 */
export function isPlainLogin(text: string, address: string): boolean {
  const words = text.toLowerCase().split(address.toLowerCase()).join(' ')
  return namesGasAccount(text, address) && WORDS.test(words) && !HEX.test(words)
}
