/*
 * Fills a sheet with an explanation of the fee: icon, title, description, table and, for some
 * swaps, a note about the exchange's own fee. The trade type picks the description, the table and
 * the height. The sheet and the button at its end share one `onClose`, and the caller holds the
 * visibility.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {DEX} from '@/core/swap/dexCatalogue'
import type {FeePopupState} from '@/core/trade/feePopupState'
import type {TradeType} from '@/core/trade/slippage'
import {richText} from '@/i18n/richText'
import {Picture} from '@/platform/picture'
import {Button} from '@/ui/components/Button'
import {Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {FeeTable} from './fee/FeeTable'
import {TradeSheet} from './sheet/TradeSheet'

const FeeIcon = glyphIcon('coins', {size: 36})
/**
 * The height is set by hand for each content: a swap takes 700, and 740 once the note is added.
 * `bridge` and `swap` must stay equal to the trade types, because `type` itself is used as the
 * key.
 */
const HEIGHTS = {bridge: 620, swap: 700, swapWithNote: 740}

interface FernoFeePopupProps extends FeePopupState {
  type?: TradeType
  onClose: () => void
}

/** Explains the wallet's fee on a swap or a bridge. */
export function FernoFeePopup({visible, onClose, type = 'swap', dexName, dexFeeDesc}: FernoFeePopupProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // A bridge gets no exchange here even if `dexName` is set, so it can never show the note.
  const dex = type === 'swap' && dexName ? DEX[dexName] : undefined
  // The note needs both halves, the logo from the catalogue and the words from `dexFeeDesc`. If
  // either is missing there is no note, and the sheet keeps the height of its type.
  const note = dex && dexFeeDesc ? <SwapAggregatorFee logo={dex.logo} feeDexDesc={dexFeeDesc} /> : undefined
  const icon = (
    <View style={styles.disc}>
      <FeeIcon color={colors2024['brand-default']} />
    </View>
  )
  return (
    <TradeSheet
      visible={visible}
      onClose={onClose}
      height={HEIGHTS[note ? 'swapWithNote' : type]}
      icon={icon}
      title={t('page.swap.fernoFee.title')}
    >
      <Description type={type} />
      <FeeTable type={type} />
      {note}
      <Button title={t('page.swap.fernoFee.button')} onPress={onClose} containerStyle={styles.button} />
    </TradeSheet>
  )
}

/**
 * The translation arrives in parts, and a part that carries a tag gets the bold style of a rate.
 * Nesting the parts in one outer text lets them flow and wrap as a single paragraph.
 */
function Description({type}: {type: TradeType}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <Text style={styles.description}>
      {richText(`page.swap.fernoFee.${type}Desc`).map(({text, tag}) => (
        <Text key={text} style={tag !== undefined && styles.rate}>
          {text}
        </Text>
      ))}
    </Text>
  )
}

function SwapAggregatorFee({logo, feeDexDesc}: {logo: string; feeDexDesc: string}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.note}>
      <Picture source={{uri: logo}} style={styles.noteLogo} />
      <Text style={styles.noteText}>{feeDexDesc}</Text>
    </View>
  )
}

/**
 * The icon of 36 with a padding of 20 on each side makes a disc of 76, hence the radius of 38. A
 * new icon size needs a new radius.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  disc: {
    alignSelf: 'center',
    marginTop: 12,
    padding: 20,
    borderRadius: 38,
    backgroundColor: colors2024['brand-light-1'],
  },
  description: {...roundedFont(16, '400', 24), textAlign: 'center', color: colors2024['neutral-foot']},
  rate: {...roundedFont(16, '700', 24), color: colors2024['neutral-body']},
  note: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4},
  noteLogo: {width: 14, height: 14, borderRadius: 7},
  noteText: {...roundedFont(13, '400', 17), flexShrink: 1, color: colors2024['neutral-foot']},
  button: {marginTop: 'auto'},
}))
