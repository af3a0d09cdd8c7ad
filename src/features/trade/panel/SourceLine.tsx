/*
 * Shows in one line of the panel where the quote came from, and opens the list of quotes when
 * pressed. It has three looks: a skeleton during loading, the name and logo with an arrow, or a
 * dash when both are empty.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import type {TradeType} from '@/core/trade/slippage'
import {Picture} from '@/platform/picture'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {DetailRow} from './DetailRow'
import {getPanelStyles} from './getPanelStyles'

const Arrow = glyphIcon('chevronRight', {size: 14, strokeWidth: 3})

export interface SourceLineProps {
  type: TradeType
  quoteLoading: boolean
  /** Name and logo are empty without a quote. */
  sourceName: string
  sourceLogo: string
  isBestQuote: boolean
  openQuotesList: () => void
}

/** Who gave the quote. */
export function SourceLine(props: SourceLineProps) {
  const {type, quoteLoading, sourceName, sourceLogo, isBestQuote, openQuotesList} = props
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle: getPanelStyles})
  const label = t(type === 'bridge' ? 'page.bridge.showMore.source' : 'page.swap.source')
  // This line gets no `onPress`, so the list cannot be opened from here during loading, and a name
  // left from an earlier quote stays hidden.
  if (quoteLoading) {
    return (
      <DetailRow label={label}>
        <Skeleton width={120} height={20} />
      </DetailRow>
    )
  }
  // The line can be pressed even when it shows the dash. Name or logo alone is enough for the
  // arrow. The logo is tested with a ternary because `&&` would pass an empty string on as a
  // child, and React Native takes strings only inside Text.
  return (
    <DetailRow label={label} onPress={openQuotesList}>
      {isBestQuote && (
        <View style={[styles.tag, {backgroundColor: colors2024['green-disable']}]}>
          <Text style={styles.tagText}>{t('page.swap.best')}</Text>
        </View>
      )}
      {sourceLogo ? <Picture source={{uri: sourceLogo}} style={own.logo} /> : null}
      <Text numberOfLines={1} style={styles.value}>
        {sourceName}
      </Text>
      {sourceName || sourceLogo ? <Arrow color={colors2024['brand-default']} /> : <Text style={styles.muted}>-</Text>}
    </DetailRow>
  )
}

const own = StyleSheet.create({logo: {width: 18, height: 18, borderRadius: 9}})
