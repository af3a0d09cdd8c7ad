import {atom, useAtomValue, useSetAtom} from 'jotai'
import {isNonPublicProductionEnv} from '@/core/foundation/config/buildFlags'

const DEFAULT_CONFIG = {maxCount: 1, expireDuration: 3 * 24 * 60 * 60 * 1000, isUsingShort: false}
const SHORT_CONFIG = {maxCount: 1, expireDuration: 5 * 60 * 1000, isUsingShort: true}

const wantsShortAtom = atom(true)

/** How many opened dapps are kept, and for how many milliseconds. Only internal builds can keep them shortly. */
export const dappsViewConfigAtom = atom(get =>
  isNonPublicProductionEnv && get(wantsShortAtom) ? SHORT_CONFIG : DEFAULT_CONFIG,
)

export function useDappsViewConfig() {
  const dappsViewConfig = useAtomValue(dappsViewConfigAtom)
  const setWantsShort = useSetAtom(wantsShortAtom)
  return {
    dappsViewConfig,
    toggleUseShortConfig: (useShort?: boolean) => setWantsShort(useShort ?? !dappsViewConfig.isUsingShort),
  }
}
