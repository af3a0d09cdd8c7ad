/*
 * Draws one offer as a card with two separate press areas. The upper part shows the provider and
 * the amount and chooses the offer; the payment row below it opens its own sheet. Whether the card
 * is best or active is decided by the parent, and nothing is stored here.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {BuyOffer} from '@/core/buy/useBuyQuotes'
import {formatTokenAmount} from '@/core/foundation/format/amounts'
import {Picture} from '@/platform/picture'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {PaymentRow} from './paymentMethods'

const TickIcon = glyphIcon('check', {size: 12, strokeWidth: 4})

interface BuyQuoteItemProps {
  quote: BuyOffer
  /** Of the token that is bought. */
  symbol: string
  /**
   * Independent of isActive. A card can carry both marks at once, because the best label sits in
   * the left corner and the tick in the right.
   */
  isBest: boolean
  isActive: boolean
  /**
   * Called by the upper part alone. The payment row stands outside that touchable, so looking at
   * the payment methods does not change the choice.
   */
  onChoose: () => void
}

/** One provider's offer. */
export function BuyQuoteItem({quote, symbol, isBest, isActive, onChoose}: BuyQuoteItemProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // The logo falls back from logo_url to image_url, and then to undefined. The test is for
  // truthiness, so an empty address is passed over just like a missing one.
  const {name, logo_url, image_url} = quote.service_provider
  return (
    <View style={[styles.card, isActive && styles.active]}>
      <TouchableView role="radio" aria-checked={isActive} pressOpacity={0.6} onPress={onChoose} style={styles.offer}>
        <Picture source={{uri: logo_url || image_url || undefined}} style={styles.logo} />
        <Text numberOfLines={1} style={[styles.text, styles.name]}>
          {name}
        </Text>
        <Text numberOfLines={1} style={[styles.text, styles.amount]}>
          {`${formatTokenAmount(quote.token_amount)} ${symbol}`}
        </Text>
        {isBest && (
          <View style={[styles.corner, styles.best]}>
            <Text maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.bestText}>
              {t('page.buy.quote.best')}
            </Text>
          </View>
        )}
        {isActive && (
          <View style={[styles.corner, styles.tick]}>
            <TickIcon color={colors2024['neutral-black']} />
          </View>
        )}
      </TouchableView>
      <PaymentRow providerName={name} payments={quote.paymentMethod ?? []} />
    </View>
  )
}

/**
 * The corner marks are laid absolutely over the offer and are 18 high; the offer's top padding of
 * 24 keeps its content below them. The card hides its overflow, so the marks are cut to its
 * rounded outline.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {overflow: 'hidden', borderRadius: 16, borderWidth: 1, borderColor: colors2024['neutral-line']},
  active: {borderColor: colors2024['green-default'], backgroundColor: colors2024['green-light-4']},
  offer: {flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16, paddingTop: 24, paddingBottom: 14},
  logo: {width: 26, height: 26, borderRadius: 13},
  text: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
  name: {flex: 1},
  amount: {maxWidth: '60%'},
  corner: {
    position: 'absolute',
    top: 0,
    height: 18,
    justifyContent: 'center',
    paddingHorizontal: 10,
    backgroundColor: colors2024['green-default'],
  },
  best: {left: 0, borderBottomRightRadius: 8},
  bestText: {...roundedFont(12, '700', 16), color: colors2024['neutral-black']},
  tick: {right: 0, borderBottomLeftRadius: 8},
}))
