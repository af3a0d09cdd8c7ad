/*
 * Stacks the placeholder cards over one line that holds the logo, a caption and the dots. It takes
 * no props and keeps no state, so the parent decides when it appears by mounting and unmounting
 * it.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {AppLogo} from '@/ui/icons/AppLogo'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {Dots} from './quoteLoading/Dots'
import {QuoteCards} from './quoteLoading/QuoteCards'

/** Shown while the best quote is searched. */
export function BestQuoteLoading() {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View role="status" style={styles.column}>
      <QuoteCards />
      <View style={styles.row}>
        <AppLogo size={14} />
        <Text style={styles.caption}>{t('page.swap.fetchingBestQuote')}</Text>
        <Dots />
      </View>
    </View>
  )
}

/**
 * The row sets no gap, so the caption's left margin is what keeps it off the logo.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  column: {alignItems: 'center'},
  row: {flexDirection: 'row', alignItems: 'center'},
  caption: {...roundedFont(14, '400', 18), marginLeft: 4, color: colors2024['neutral-foot']},
}))
