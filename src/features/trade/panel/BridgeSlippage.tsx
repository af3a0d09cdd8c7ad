import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {chooseSlippage, type Slippage, suggestedPercent, type TradeType} from '@/core/trade/slippage'
import {richText} from '@/i18n/richText'
import {Skeleton} from '@/ui/components/Skeleton'
import {SpokenText} from '@/ui/components/SpokenText'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {DetailRow, FoldingValue} from './DetailRow'
import {getPanelStyles} from './getPanelStyles'
import {SlippageChips} from './SlippageChips'

export interface BridgeSlippageProps {
  type: TradeType
  slippage: Slippage
  quoteLoading: boolean
  /** Of a swap between a chain's coin and its wrapped form. */
  isWrapToken?: boolean
  /** The percentage that a swap's quotes were asked with while the slippage is automatic. */
  autoSuggestSlippage?: string
  /** A fraction (0.005 is 0.5 %) that the remote check of a swap prefers to the slippage in effect. */
  recommendValue?: number
}

/** The slippage line of swap and bridge. It unfolds by itself whenever it has something new to warn of. */
export function BridgeSlippage(props: BridgeSlippageProps) {
  const {type, slippage, quoteLoading, isWrapToken, autoSuggestSlippage, recommendValue} = props
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle: getPanelStyles})
  const warning = warningOf(slippage)
  const recommended = suggestedPercent(type, recommendValue)
  const message = warning ?? recommended
  const [fold, setFold] = useState({isOpen: Boolean(message), message})
  if (message !== fold.message) setFold({isOpen: fold.isOpen || Boolean(message), message})

  const label = t('page.swap.slippage-tolerance')
  if (type === 'swap' && isWrapToken) {
    return (
      <DetailRow label={label}>
        <Text style={styles.muted}>{t('page.swap.no-slippage-for-wrap')}</Text>
      </DetailRow>
    )
  }

  const {isOpen} = fold
  const isSuggested = type === 'swap' && slippage.autoSlippage
  const percent = (isSuggested && autoSuggestSlippage) || slippage.slippage
  return (
    <View>
      <DetailRow label={label} aria-expanded={isOpen} onPress={() => setFold({isOpen: !isOpen, message})}>
        {isSuggested && quoteLoading ? (
          <Skeleton width={60} height={20} />
        ) : (
          <FoldingValue text={`${percent}%`} isOpen={isOpen} isAlarming={Boolean(message)} />
        )}
      </DetailRow>
      {isOpen && (
        <View style={own.selector}>
          <SlippageChips type={type} slippage={slippage} />
          {warning && <SpokenText style={styles.warning}>{t(warning)}</SpokenText>}
          {!warning && recommended && (
            <Recommendation percent={recommended} onPress={() => chooseSlippage(slippage, recommended)} />
          )}
        </View>
      )}
    </View>
  )
}

function warningOf({isSlippageLow, isSlippageHigh}: Slippage) {
  if (isSlippageLow) return 'page.swap.low-slippage-may-cause-failed-transactions-due-to-high-volatility'
  if (isSlippageHigh) return 'page.swap.transaction-might-be-frontrun-because-of-high-slippage-tolerance'
  return undefined
}

/** The number alone is too small for a finger, so the whole sentence is pressed. */
function Recommendation({percent, onPress}: {percent: string; onPress: () => void}) {
  const {styles} = useTheme2024({getStyle: getPanelStyles})
  return (
    <TouchableView onPress={onPress} style={own.recommendation}>
      <Text style={styles.warning}>
        {richText('page.swap.recommend-slippage', {slippage: percent}).map(({text, tag}) => (
          <Text key={text} style={tag !== undefined && own.link}>
            {text}
          </Text>
        ))}
      </Text>
    </TouchableView>
  )
}

const own = StyleSheet.create({
  selector: {gap: 8, paddingBottom: 4},
  recommendation: {justifyContent: 'center', minHeight: 44},
  link: {...roundedFont(13, '800', 18), textDecorationLine: 'underline'},
})
