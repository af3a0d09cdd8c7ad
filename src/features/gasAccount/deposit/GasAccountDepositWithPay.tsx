import {useEffect, useRef, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {buyGasCredit} from '@/core/gasAccount/purchase/buyGasCredit'
import {productsAbove} from '@/core/gasAccount/purchase/gasAccountProducts'
import {useGasAccountInfoV2} from '@/core/gasAccount/useGasAccountInfo'
import {reportError} from '@/platform/crashReports'
import {osName} from '@/platform/os'
import {PurchaseCancelled} from '@/platform/purchases'
import {Text} from '@/ui/components/Text'
import {useAction} from '@/ui/hooks/useAction'
import {SheetColumn} from '@/ui/sheets/ControlledSheet2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {toast} from '@/ui/toast/toast'
import {STORE_TEXTS, StoreButton} from '../parts/methodButtons'
import {getSheetStyles} from '../parts/sheetStyles'
import {AmountTiles} from './AmountTiles'

export const PAY_SHEET_HEIGHT = 355

export interface GasAccountDepositWithPayProps {
  /** Of the sheet around it. */
  visible: boolean
  gasAccountAddress: string
  /** Dollars. Only dearer products are offered. */
  minDepositPrice?: number | undefined
  /** The purchase has been credited. */
  onDeposit: () => unknown
}

/** A deposit by a purchase in the phone's store. */
export function GasAccountDepositWithPay({minDepositPrice = 0, ...props}: GasAccountDepositWithPayProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle: getSheetStyles})
  const balance = useGasAccountInfoV2({address: props.gasAccountAddress}).data?.account?.balance
  const products = productsAbove(minDepositPrice)
  const [chosenPrice, setChosenPrice] = useState<number>()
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
          onPress={() => product && purchase.run(product.id)}
        />
      </View>
    </SheetColumn>
  )
}

/** Once the sheet is closed its outcome shows nothing. The purchase goes on, and is credited all the same. */
function usePurchase({visible, gasAccountAddress, onDeposit}: GasAccountDepositWithPayProps) {
  const {t} = useTranslation()
  const isShown = useRef(visible)
  useEffect(() => {
    isShown.current = visible
    return () => {
      isShown.current = false
    }
  }, [visible])

  async function buy(productId: string) {
    await buyGasCredit(productId, gasAccountAddress)
    if (isShown.current) await onDeposit()
  }
  function onError(error: unknown) {
    reportError(error)
    const text = error instanceof PurchaseCancelled ? 'depositCanceled' : 'depositFailed'
    if (isShown.current) toast.error(t(`page.gasAccount.depositPayPopup.${text}`), {position: toast.positions.CENTER})
  }
  return useAction(buy, {onError, once: true})
}
