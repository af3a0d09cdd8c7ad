import {useTranslation} from 'react-i18next'
import type {Insets} from 'react-native'
import {TouchableView} from '../components/TouchableView'
import {glyphIcon} from '../icons/glyphIcon'
import {getReadyNavigationInstance} from './navigationRef'
import {resetNavigationTo} from './resetNavigationTo'

const BackIcon = glyphIcon('chevronLeft')

function goBack() {
  const navigation = getReadyNavigationInstance()
  if (navigation?.canGoBack()) navigation.goBack()
  else if (navigation) resetNavigationTo(navigation)
}

interface HeaderBackButtonProps {
  color: string
  hitSlop: number | Insets
  /** In place of leaving the screen. */
  onPress?: () => void
}

/** Left in every header. On a screen with nothing behind it, it leads home. */
export function HeaderBackButton({color, hitSlop, onPress = goBack}: HeaderBackButtonProps) {
  const {t} = useTranslation()
  return (
    <TouchableView onPress={onPress} hitSlop={hitSlop} aria-label={t('global.backButton')} style={style}>
      <BackIcon color={color} />
    </TouchableView>
  )
}

/** The target begins at the screen's edge, the arrow where the header's content does. */
const style = {width: 44, height: 44, justifyContent: 'center', marginLeft: -16, paddingLeft: 16} as const
