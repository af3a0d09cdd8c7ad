import type {ChainSelectorProps} from '@/core/foundation/sheets/ChainSelectorProps'
import {ModalLayouts} from '@/ui/layout/layouts'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {makeBottomSheetProps} from '@/ui/sheets/makeBottomSheetProps'
import {useControlledSheet} from '@/ui/sheets/useControlledSheet'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {SelectChainWithSummary, SelectSortedChain, SelectSortedChain2024} from './SelectSortedChain'

const SELECTORS = {summary: SelectChainWithSummary, '2024': SelectSortedChain2024, classic: SelectSortedChain}

interface SelectSortedChainModalProps extends Omit<ChainSelectorProps, 'onClose'> {
  variant?: keyof typeof SELECTORS
  visible?: boolean
  /** Called once the sheet is gone, whichever way. */
  onCancel: () => void
}

/** A chain selector in a sheet that belongs to its screen. Unlike a global sheet, it follows its properties. */
export function SelectSortedChainModal(props: SelectSortedChainModalProps) {
  const {variant = '2024', visible = false, onCancel, ...selector} = props
  const {colors2024} = useTheme2024()
  const sheet = useControlledSheet(visible)
  const Selector = SELECTORS[variant]
  const isSummary = variant === 'summary'
  const look = makeBottomSheetProps({colors: colors2024, linearGradientType: isSummary ? 'bg0' : 'bg1'})
  return (
    <AppBottomSheetModal
      ref={sheet}
      snapPoints={[ModalLayouts.defaultHeightPercentText]}
      enableContentPanningGesture={isSummary}
      onDismiss={onCancel}
      {...(variant !== 'classic' && look)}
    >
      <Selector {...selector} onClose={() => sheet.current?.close()} />
    </AppBottomSheetModal>
  )
}
