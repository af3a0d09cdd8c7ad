import {useTranslation} from 'react-i18next'
import type {StyleProp, ViewStyle} from 'react-native'
import {Badge} from './Badge'

/** Says that the person has pinned or folded an asset. */
export function TextBadge({type = 'pin', style}: {type?: 'pin' | 'folded'; style?: StyleProp<ViewStyle>}) {
  const {t} = useTranslation()
  return <Badge text={t(`global.${type}`)} style={style} />
}
