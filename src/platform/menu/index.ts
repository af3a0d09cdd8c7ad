import type {ReactNode} from 'react'
import type {MenuProps} from './MenuProps'

export type {MenuEntry, MenuProps, SystemSymbol} from './MenuProps'

/** A menu that opens beside the view that it belongs to. */
export function Menu(_props: MenuProps): ReactNode {
  throw new Error('there is no menu in Node.js')
}
