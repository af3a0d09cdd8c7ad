/*
 * Renders a round button whose colours follow the finger. A press flag kept here switches the
 * ground and the icon to their pressed colours, in place of the fading that `pressOpacity` would
 * give. Loading only adds a spinner and leaves the press enabled.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {Loading} from '@/ui/components/Loading'
import {TouchableView, type TouchableViewProps} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const SwitchIcon = glyphIcon('arrowDownUp', {size: 20})

interface BridgeSwitchBtnProps extends Omit<TouchableViewProps, 'children'> {
  /** Quotes are being fetched. The button can still be pressed. */
  loading?: boolean
}

/** The round button between the two sides of a trade, which exchanges them. It is 44 points wide. */
export function BridgeSwitchBtn({loading, style, ...touchable}: BridgeSwitchBtnProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // The caller's props are spread before the two handlers that set this flag, so an `onPressIn` or
  // `onPressOut` from outside is replaced. The label and the opacity come before the spread and
  // can be overridden.
  const [isPressed, setIsPressed] = useState(false)
  return (
    <TouchableView
      aria-label={t('page.swap.switchTokens')}
      pressOpacity={1}
      {...touchable}
      onPressIn={() => setIsPressed(true)}
      onPressOut={() => setIsPressed(false)}
      style={[styles.disc, isPressed && styles.pressed, style]}
    >
      <SwitchIcon color={colors2024[isPressed ? 'neutral-InvertHighlight' : 'neutral-body']} />
      {loading && <Loading />}
    </TouchableView>
  )
}

/**
 * The radius is half of the side, 44 / 2 = 22, which makes the square a circle, so the two must
 * change together.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  disc: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 22,
    borderColor: colors2024['neutral-line'],
    backgroundColor: colors2024['neutral-bg-3'],
  },
  pressed: {backgroundColor: colors2024['brand-default']},
}))
