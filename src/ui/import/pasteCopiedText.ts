import {messageOf} from '@/core/foundation/errors'
import {copyText, readCopiedText} from '@/platform/clipboard'
import {toast} from '../toast/toast'

/**
 * Hands over what was copied, which may be a secret, and empties the clipboard. Gives the text once nobody else can
 * read it any more; nothing when the system refused or the person has left.
 */
export async function pasteCopiedText(
  onPaste: (text: string) => void,
  visit: AbortSignal,
): Promise<string | undefined> {
  try {
    const text = await readCopiedText()
    // The system may ask first, and the clipboard may be the only one to hold the text.
    if (visit.aborted) return undefined
    onPaste(text)
    // A picture is no text, and nobody took it.
    if (text) await copyText('')
    return text
  } catch (error) {
    toast.error(messageOf(error))
    return undefined
  }
}
