/*
 * Draws a pressable row with up to three overlapping logos, a fixed title, and the count beside a
 * chevron. It keeps no state: the owner passes the count and the logos, and decides what a press
 * does.
 */
import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {rowStyle} from './rows/cardStyle'
import {RowText} from './rows/RowText'

const OpenIcon = glyphIcon('chevronDown', {size: 16, strokeWidth: 2.5})
/**
 * The places serve as keys and as indexes into `logoUrls`. A total of 2 leaves places 0 and 1, and
 * a total of 0 leaves no logo.
 */
const LOGO_PLACES = [0, 1, 2]

interface ScamTokenHeaderProps {
  total: number
  /**
   * May be shorter than `total`. The number of avatars follows `total`, so a place without a URL
   * still gets an avatar, with an undefined logo.
   */
  logoUrls?: readonly string[]
  style?: StyleProp<ViewStyle>
  onPress?: () => void
}

/** One row that stands for all the worthless tokens. */
export function ScamTokenHeader({total, logoUrls = [], style, onPress}: ScamTokenHeaderProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <TouchableView onPress={onPress} style={[styles.row, style]}>
      <View style={styles.logos}>
        {LOGO_PLACES.slice(0, total).map(place => (
          <AssetAvatar key={place} logo={logoUrls[place]} size={28} style={place > 0 && styles.covering} />
        ))}
      </View>
      <RowText style={[styles.text, styles.title]}>{t('page.multiAddressAssets.lowValueTokenHeader')}</RowText>
      <View style={styles.count}>
        <RowText style={styles.text}>{total}</RowText>
        <OpenIcon color={colors2024['neutral-secondary']} />
      </View>
    </TouchableView>
  )
}

/**
 * Each logo after the first adds 28 - 19.5 = 8.5, so three take 28 + 17 = 45 and fit in the
 * `minWidth` of 46. One or two are centred in that same width, which keeps the title from
 * shifting.
 */
const getStyle = createGetStyles2024(theme => ({
  row: rowStyle(theme),
  logos: {minWidth: 46, flexDirection: 'row', justifyContent: 'center'},
  covering: {marginLeft: -19.5},
  title: {flex: 1},
  count: {flexDirection: 'row', alignItems: 'center', gap: 4},
  text: {...roundedFont(16, '700', 20), color: theme.colors2024['neutral-title-1']},
}))
