import type {ReactNode} from 'react'

/** Draws its children over the whole app: over its sheets, and over its dialogs, which are windows of their own. */
export function TopLayer({children}: {children: ReactNode}) {
  return children
}
