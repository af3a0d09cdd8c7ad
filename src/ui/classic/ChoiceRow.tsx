import type {ReactNode} from 'react'
import {TouchableView} from '../components/TouchableView'
import {RcIconCheckedFilledCC} from '../icons/addressIcons'
import {createGetStyles} from '../theme/createGetStyles'
import {useThemeStyles} from '../theme/useThemeStyles'

interface ChoiceRowProps {
  checked: boolean
  /** Without it the row cannot be chosen, and has no check mark. */
  onPress: (() => void) | undefined
  children: ReactNode
}

/** One of the rows of a sheet from which one is chosen. */
export function ChoiceRow({checked, onPress, children}: ChoiceRowProps) {
  const {styles, colors} = useThemeStyles(getStyles)
  return (
    <TouchableView
      role="radio"
      aria-checked={checked}
      disabled={!onPress}
      onPress={onPress}
      style={[styles.row, checked && styles.checked]}
    >
      {children}
      {onPress && (
        <RcIconCheckedFilledCC width={24} height={24} color={colors[checked ? 'green-default' : 'neutral-line']} />
      )}
    </TouchableView>
  )
}

const getStyles = createGetStyles(colors => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 56,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: 'transparent',
    backgroundColor: colors['neutral-card-2'],
  },
  checked: {borderColor: colors['blue-default'], backgroundColor: colors['blue-light-1']},
}))
