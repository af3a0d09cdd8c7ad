import {MAX_SCALE_IN_BOX, Text, type TextProps} from '@/ui/components/Text'

/** One line in a row of a fixed height. */
export function RowText(props: TextProps) {
  return <Text numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE_IN_BOX} {...props} />
}
