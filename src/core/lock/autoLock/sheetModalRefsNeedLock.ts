import {createRef} from 'react'

/** Settings that need a password of the person's own: whoever sets one finishes what sent them there. */
export const sheetModalRefsNeedLock = {
  switchBiometricsRef: createRef<{toggle: () => void}>(),
  selectAutolockTimeRef: createRef<{present: () => void}>(),
}
