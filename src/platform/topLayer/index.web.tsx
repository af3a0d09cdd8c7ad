import type {ReactNode} from 'react'
import {Modal} from 'react-native'

/** The newest dialog lies over the others. */
export function TopLayer({children}: {children: ReactNode}) {
  return (
    <Modal transparent visible>
      {children}
    </Modal>
  )
}
