/*
 * Sells gas credit through the phone's store: the person picks a product by its price, presses the
 * store button, and learns the end from a toast. The purchase hook can finish in two ways. One is
 * the outcome of its own press, credited or pending; the other is a listener for credits that come
 * in later. Both call `onDeposit`, and the listener keeps still while a press is under way, so
 * that one credit is not told twice.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {isUnanswered} from '@/core/foundation/api/fetchBody'
import {isSameAddress} from '@/core/foundation/format/address'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {buyGasCredit} from '@/core/gasAccount/purchase/buyGasCredit'
import {type GasAccountProduct, productsAbove} from '@/core/gasAccount/purchase/gasAccountProducts'
import {useOnPurchaseCredited} from '@/core/gasAccount/purchase/purchaseListener'
import {useGasAccountInfoV2} from '@/core/gasAccount/useGasAccountInfo'
import {reportError} from '@/platform/crashReports'
import {osName} from '@/platform/os'
import {PurchaseCancelled} from '@/platform/purchases'
import {Text} from '@/ui/components/Text'
import {useAction} from '@/ui/hooks/useAction'
import {useVisit} from '@/ui/hooks/useVisit'
import {SheetColumn} from '@/ui/sheets/ControlledSheet2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {toast} from '@/ui/toast/toast'
import {STORE_TEXTS, StoreButton} from '../parts/methodButtons'
import {getSheetStyles} from '../parts/sheetStyles'
import {AmountTiles} from './AmountTiles'

export const PAY_SHEET_HEIGHT = 355
const CENTRED = {position: toast.positions.CENTER}

export interface GasAccountDepositWithPayProps {
  gasAccountAddress: string
  /** Dollars. Only dearer products are offered. */
  minDepositPrice?: number | undefined
  /** The purchase is paid, and the sheet has done its work. */
  onDeposit: () => void
}

/** A deposit by a purchase in the phone's store. */
export function GasAccountDepositWithPay({minDepositPrice = 0, ...props}: GasAccountDepositWithPayProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle: getSheetStyles})
  // Undefined until there is an answer, and then shown as '-', so that an unknown balance does not
  // pass for zero. A balance of 0 is still formatted as an amount.
  const balance = useGasAccountInfoV2({address: props.gasAccountAddress}).data?.account?.balance
  const products = productsAbove(minDepositPrice)
  const [chosenPrice, setChosenPrice] = useState<number>()
  // Before a press, or when the chosen price is no longer on offer, the first product counts as
  // chosen: with 20 and 50 listed in that order, that is 20. With no products this is undefined,
  // which disables the button.
  const product = products.find(({price}) => price === chosenPrice) ?? products[0]
  const purchase = usePurchase(props)
  return (
    <SheetColumn title={t(`page.gasAccount.depositPayPopup.${STORE_TEXTS[osName()].title}`)}>
      <Text style={styles.description}>
        {t('page.gasAccount.depositPayPopup.balance') + (balance === undefined ? '-' : formatUsdValue(balance))}
      </Text>
      <AmountTiles amounts={products.map(({price}) => price)} chosen={product?.price} onChoose={setChosenPrice} />
      <View style={styles.atBottom}>
        <StoreButton
          isFinal
          disabled={!product}
          loading={purchase.isBusy}
          onPress={() => product && purchase.run(product)}
        />
      </View>
    </SheetColumn>
  )
}

/** The purchase goes on when the sheet is closed, and tells its end all the same. */
function usePurchase({gasAccountAddress, onDeposit}: GasAccountDepositWithPayProps) {
  const {t} = useTranslation()
  const visit = useVisit()

  const tellSuccess = () => toast.success(t('page.gasAccount.depositSuccess'), CENTRED)
  async function buy(product: GasAccountProduct) {
    // Taken before the wait: a signal asked for afterwards could not tell that the person left in
    // the meantime.
    const signal = visit()
    const outcome = await buyGasCredit(product, gasAccountAddress)
    // A sheet that was left must not close whatever the parent shows by now. The toasts below come
    // either way.
    if (!signal.aborted) onDeposit()
    if (outcome === 'credited') tellSuccess()
    else toast.info(t('page.gasAccount.depositPayPopup.depositPending'), CENTRED)
  }
  function onError(error: unknown) {
    // Cancelled purchases are reported too, as this runs before the kinds of error are told apart.
    reportError(error)
    // The service is asked before the store is, so nothing was paid.
    if (isUnanswered(error)) return toast.error(error.message, CENTRED)
    const text = error instanceof PurchaseCancelled ? 'depositCanceled' : 'depositFailed'
    return toast.error(t(`page.gasAccount.depositPayPopup.${text}`), CENTRED)
  }
  const purchase = useAction(buy, {onError, once: true, key: 'buy gas credit'})
  // What was pending, or seemed to have failed, may be credited only now. Whoever pressed again would pay twice.
  useOnPurchaseCredited(accountId => {
    // A credit without an account id counts as this account's own. In a sheet for 0xa, a credit
    // for 0xb is passed over, while one for 0xa or without an id ends the sheet.
    const isOthers = accountId && !isSameAddress(accountId, gasAccountAddress)
    // While a press is busy, `buy` tells the outcome itself; going on here would call `onDeposit`
    // and show the toast a second time.
    if (purchase.isBusy || isOthers) return
    onDeposit()
    tellSuccess()
  })
  return purchase
}
