import {RcIconTickCC} from '@/ui/icons/commonIcons'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {heightOfRows, RowsSheet, SheetRow} from './RowsSheet'

interface ChoiceSheetProps<Value> {
  visible: boolean
  title: string
  choices: readonly {title: string; value: Value}[]
  chosen: Value
  /** Without it, the sheet is as high as its choices. */
  height?: number
  onChoose: (value: Value) => void
  /** After a choice, and again once the sheet is gone. The caller must turn `visible` off. */
  onClose: () => void
}

/** Offers the values of one setting, and ticks the one in force. */
export function ChoiceSheet<Value extends string | number>(props: ChoiceSheetProps<Value>) {
  const {choices, chosen, height, onChoose, ...sheet} = props
  const colors = useThemeColors()

  function choose(value: Value) {
    onChoose(value)
    sheet.onClose()
  }

  return (
    <RowsSheet {...sheet} height={height ?? heightOfRows(choices.length)}>
      {choices.map(({title, value}) => (
        <SheetRow key={title} role="radio" aria-checked={value === chosen} label={title} onPress={() => choose(value)}>
          {value === chosen && <RcIconTickCC color={colors['green-default']} />}
        </SheetRow>
      ))}
    </RowsSheet>
  )
}
