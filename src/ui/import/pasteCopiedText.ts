import {messageOf} from '@/core/foundation/errors'
import {copyText, readCopiedText} from '@/platform/clipboard'
import {toast} from '../toast/toast'

/**
 * Hands over what was copied, which may be a secret, and empties the clipboard. Gives the text once nobody else can
 * read it any more; nothing when the system refused.
 */
export async function pasteCopiedText(onPaste: (text: string) => void): Promise<string | undefined> {
  try {
    const text = await readCopiedText()
    onPaste(text)
    // A picture is no text, and nobody took it.
    if (text) await copyText('')
    return text
  } catch (error) {
    toast.error(messageOf(error))
    return undefined
  }
}
