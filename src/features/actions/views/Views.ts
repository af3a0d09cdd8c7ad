import type {KindTable} from '@/core/actions/byKind'
import type {Lines, ViewContext} from './Line'

/** The lines of every kind of action. */
export type Views = KindTable<ViewContext, Lines>
