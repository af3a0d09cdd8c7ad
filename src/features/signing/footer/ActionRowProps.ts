import type {Chain} from '@/core/foundation/chains/Chain'

/** What the footer hands to its row of buttons, whichever kind of account signs. */
export interface ActionRowProps {
  /** The row stays busy while it runs, and shows its failure. */
  onSubmit: () => unknown
  onCancel: () => void
  disabledProcess: boolean
  /** Shown on a press on the disabled button. */
  tooltipContent?: string | undefined
  /** Free gas pays. */
  gasLess?: boolean
  gasLessThemeColor?: string | undefined
  isGasNotEnough?: boolean
  chain?: Chain | undefined
  /** The request is a swap of the app's own. */
  isSwap?: boolean | undefined
  /** The row of the mini approval: it has no Cancel, and its first press confirms. */
  isMiniSignTx?: boolean | undefined
}
