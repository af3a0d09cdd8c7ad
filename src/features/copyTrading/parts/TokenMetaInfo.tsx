/*
 * Shows up to two small chips, one with the time since a token's creation and one with its
 * valuation. Each appears only if its figure is present, and with neither of them nothing is
 * rendered.
 */
import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {ageText} from '@/core/copyTrading/TradingToken'
import {unixNow} from '@/core/foundation/unixNow'
import {formatUsdValueKMB} from '@/core/portfolio/display/formatUsdValueKMB'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface TokenMetaInfoProps {
  /** Seconds since the epoch. */
  tokenCreateAt?: number
  /**
   * Shown in US dollars. Zero counts as not known.
   */
  fdv?: number
  containerStyle?: StyleProp<ViewStyle>
}

/** A token's age and its fully diluted valuation, as far as they are known. */
export function TokenMetaInfo({tokenCreateAt, fdv, containerStyle}: TokenMetaInfoProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // Returns nothing rather than an empty row, which would still take up the gap in a parent that
  // spaces its children.
  if (!tokenCreateAt && !fdv) return null
  return (
    <View style={[styles.row, containerStyle]}>
      {tokenCreateAt ? (
        <Text style={[styles.chip, styles.age]}>
          {t('page.copyTrading.timeLabelAgo', {time: ageText(tokenCreateAt, unixNow(), t)})}
        </Text>
      ) : null}
      {fdv ? <Text style={[styles.chip, styles.valuation]}>{`FDV ${formatUsdValueKMB(fdv)}`}</Text> : null}
    </View>
  )
}

/**
 * The chips wrap onto a second line when the row is narrow. Hidden overflow makes the text
 * background follow the rounded corners.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', flexWrap: 'wrap', gap: 4},
  chip: {
    ...roundedFont(11, '500', 16),
    overflow: 'hidden',
    paddingHorizontal: 4,
    paddingVertical: 1,
    borderRadius: 4,
    color: colors2024['neutral-body'],
  },
  age: {backgroundColor: colors2024['blue-light-4']},
  valuation: {backgroundColor: colors2024['green-light-4']},
}))
