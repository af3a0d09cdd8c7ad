import {useEffect, useState} from 'react'
import {messageOf} from '@/core/foundation/errors'
import {getPreMnemonics} from '@/core/keyring/apis/apiMnemonic'
import {translateMessage} from '@/i18n'

interface PendingPhrase {
  /** Missing while it is on its way, and after a failure. */
  phrase?: string
  /** What to tell the person. */
  failure?: string
}

/**
 * The new seed phrase that waits for its backup. `obtain` runs when the screen opens and on `retry`. It is no query,
 * because the phrase must not enter the cache.
 */
export function usePendingPhrase(obtain: () => Promise<string> = readPendingPhrase) {
  const [pending, setPending] = useState<PendingPhrase>({})
  const isWanted = pending.phrase === undefined && pending.failure === undefined

  useEffect(() => {
    if (!isWanted) return
    obtain().then(
      phrase => setPending({phrase}),
      error => setPending({failure: translateMessage(messageOf(error))}),
    )
  }, [isWanted, obtain])

  return {...pending, retry: () => setPending({})}
}

async function readPendingPhrase(): Promise<string> {
  const phrase = await getPreMnemonics()
  if (!phrase) throw new Error('page.newAddress.seedPhrase.noneNew')
  return phrase
}
