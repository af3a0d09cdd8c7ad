import type {GlobalSheetCreateParams} from './GlobalSheetCreateParams'

/** Handed to the closing sheet. */
export interface SheetCloseOptions {
  /** Length of the closing animation in milliseconds. */
  duration?: number
  [option: string]: unknown
}

/**
 * What travels between the callers of a sheet and the host that draws it. The host answers REMOVE with CLOSED and
 * DISMISS before `emit` returns, also for an id that it does not hold.
 */
export interface SheetEvents {
  CREATE: (id: string, params: GlobalSheetCreateParams) => void
  REMOVE: (id: string, options: SheetCloseOptions) => void
  PRESENT: (id: string) => void
  SNAP_TO_INDEX: (id: string, index: number) => void
  /** Only the host hears it. It closes every sheet and reports none of them. */
  REMOVE_ALL: (options: SheetCloseOptions) => void
  PRESENTED: (id: string) => void
  CLOSED: (id: string) => void
  DISMISS: (id: string) => void
}
