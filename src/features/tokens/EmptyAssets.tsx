/*
 * Draws a card of fixed height with a picture and one line of text, for a list that has nothing to
 * show. The `type` picks the icon for the picture, and the text comes from the caller.
 */
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {ASSETS_EMPTY_ROW_HIGHT} from '@/ui/layout/layouts'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {EmptyPicture} from './EmptyPicture'
import {cardStyle} from './rows/cardStyle'
import {RowText} from './rows/RowText'

/**
 * The keys are also the allowed values of `type`, so a new kind of empty section needs only an
 * entry here.
 */
const ICONS = {'empty-assets': glyphIcon('coins'), 'empty-defi': glyphIcon('layers'), 'empty-nft': glyphIcon('image')}

interface EmptyAssetsProps {
  desc?: string
  type?: keyof typeof ICONS
  style?: StyleProp<ViewStyle>
}

/** Stands in a section that is known to be empty. */
export function EmptyAssets({desc, type = 'empty-assets', style}: EmptyAssetsProps) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={[styles.card, style]}>
      <EmptyPicture Icon={ICONS[type]} />
      <RowText style={styles.text}>{desc}</RowText>
    </View>
  )
}

/**
 * The height comes after the shared card style and overrides any height there; the caller's
 * `style` is merged later still.
 */
const getStyle = createGetStyles2024(theme => ({
  card: {...cardStyle(theme), height: ASSETS_EMPTY_ROW_HIGHT, alignItems: 'center', justifyContent: 'center', gap: 21},
  text: {...roundedFont(16, '400', 20), marginBottom: 12, color: theme.colors2024['neutral-info']},
}))
