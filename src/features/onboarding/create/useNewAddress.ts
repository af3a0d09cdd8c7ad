import {useEffect, useState} from 'react'
import {messageOf} from '@/core/foundation/errors'
import {translateMessage} from '@/i18n'
import {deriveNewAddress, type NewAddress} from './deriveNewAddress'

type Derivation =
  | {status: 'deriving'}
  | {status: 'derived'; newAddress: NewAddress}
  /** With what to tell the person. */
  | {status: 'failed'; message: string}

/**
 * The address that the calling screen offers. A screen that opens anew offers another seed phrase. It is no query,
 * because the phrase must not enter the cache.
 */
export function useNewAddress(publicKey?: string): Derivation {
  const [derivation, setDerivation] = useState<Derivation>({status: 'deriving'})

  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each screen
  useEffect(() => {
    deriveNewAddress(publicKey).then(
      newAddress => setDerivation({status: 'derived', newAddress}),
      error => setDerivation({status: 'failed', message: translateMessage(messageOf(error))}),
    )
  }, [])

  return derivation
}
