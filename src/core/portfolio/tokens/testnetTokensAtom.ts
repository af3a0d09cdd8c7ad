import {atom} from 'jotai'
import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'

/** Tokens that the person added on testnets of their own since the app started. */
export const testnetTokensAtom = atom<{list: TaggedToken[]}>({list: []})
