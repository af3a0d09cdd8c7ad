import {
  ControlledSheet2024,
  type ControlledSheet2024Props,
  SheetColumn,
  type SheetColumnProps,
} from '@/ui/sheets/ControlledSheet2024'

/** A sheet of a form that is open while `visible`: a title over a column that scrolls. */
export function TradeSheet({visible, onClose, height, ...column}: ControlledSheet2024Props & SheetColumnProps) {
  return (
    <ControlledSheet2024 visible={visible} onClose={onClose} height={height}>
      <SheetColumn {...column} />
    </ControlledSheet2024>
  )
}
