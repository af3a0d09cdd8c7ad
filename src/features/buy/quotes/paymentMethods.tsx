/*
 * Shows a provider's payment methods as a row of logos, and opens a global sheet with an
 * explanation and the same logos, slightly larger. Row and sheet share one logo component that
 * differs only in the size passed in. The sheet lives outside this component's tree: it is created
 * on a press and removed by the id that the creation returns.
 */
import {useTranslation} from 'react-i18next'
import {useWindowDimensions, View} from 'react-native'
import type {BuyPaymentMethod} from '@/core/foundation/api/records/buy'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import {Picture} from '@/platform/picture'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconInfoCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * Both sizes keep nearly the same proportions, about 2.3 to 1. They measure the frame, and the
 * logo is fitted whole inside it.
 */
const IN_ROW = {width: 46, height: 20}
const IN_SHEET = {width: 53, height: 23}
/** On a small phone the sheet needs more than its share of the screen. */
const LEAST_SHEET_HEIGHT = 338

interface Payments {
  payments: readonly BuyPaymentMethod[]
}

/** The ways in which a provider can be paid. A press shows them in a sheet. */
export function PaymentRow({providerName, payments}: Payments & {providerName: string}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const title = t('page.buy.paymentMethod')
  // Two fifths of the window, but at least the minimum: a window 800 high would give 320 and so
  // gets 338, while one 1000 high gets 400. The share wins from a height of 845 upwards.
  const height = Math.max(useWindowDimensions().height * 0.4, LEAST_SHEET_HEIGHT)

  // The payments are captured at the press, so an open sheet keeps the list it was opened with
  // even if the row gets a new one.
  function explain() {
    const id: string = createGlobalBottomSheetModal2024({
      name: 'DESCRIPTION',
      title,
      sections: [],
      content: <PaymentTips payments={payments} />,
      nextButtonProps: {
        title: t('page.tokenDetail.excludeBalanceTipsButton'),
        // Closes over the id, which is assigned only when the create call has returned. That holds
        // here because the handler waits for a press.
        onPress: () => removeGlobalBottomSheetModal2024(id),
      },
      bottomSheetModalProps: {snapPoints: [height], enableContentPanningGesture: true, enablePanDownToClose: true},
    })
  }

  return (
    <TouchableView aria-label={`${title}: ${providerName}`} onPress={explain} style={styles.row}>
      <Logos payments={payments} size={IN_ROW} />
      <RcIconInfoCC width={18} height={18} color={colors2024['neutral-foot']} />
    </TouchableView>
  )
}

/**
 * The tip text is flexible and the icon may not shrink, so a long translation wraps beside the
 * icon.
 */
function PaymentTips({payments}: Payments) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <View style={styles.tips}>
      <View style={styles.tipLine}>
        <RcIconInfoCC width={18} height={18} color={colors2024['neutral-foot']} style={styles.icon} />
        <Text style={styles.tip}>{t('page.buy.paymentProviderTips')}</Text>
      </View>
      <Logos payments={payments} size={IN_SHEET} />
    </View>
  )
}

function Logos({payments, size}: Payments & {size: typeof IN_ROW}) {
  const {styles} = useTheme2024({getStyle})
  // Several methods can share one logo, and each is drawn once, in the order of first appearance:
  // logos a, b, a become a, b. This also keeps the keys below unique, since the address is the
  // key.
  const addresses = [...new Set(payments.map(({logo_url}) => logo_url))]
  return (
    <View aria-hidden style={styles.logos}>
      {addresses.map(uri => (
        <View key={uri} style={[styles.frame, size]}>
          <Picture source={{uri}} fit="contain" style={styles.logo} />
        </View>
      ))}
    </View>
  )
}

/**
 * The logos may shrink and wrap onto more lines, so a long list makes the row taller and does not
 * push out the info icon.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    marginHorizontal: 16,
    paddingVertical: 10,
    borderTopWidth: 1,
    borderColor: colors2024['neutral-line'],
  },
  logos: {flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 6},
  frame: {
    overflow: 'hidden',
    borderRadius: 4,
    borderWidth: 1,
    borderColor: colors2024['neutral-line'],
    backgroundColor: colors2024['neutral-InvertHighlight'],
  },
  logo: {width: '100%', height: '100%'},
  tips: {gap: 16, marginTop: 16},
  tipLine: {flexDirection: 'row', gap: 8},
  icon: {flexShrink: 0},
  tip: {...roundedFont(14, '500', 18), flex: 1, color: colors2024['neutral-body']},
}))
