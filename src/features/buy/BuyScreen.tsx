/*
 * Leads a purchase from the choice of token and amount to payment at a provider. `useReceiver`
 * settles which account receives, its address goes into `useBuy`, and that form's state decides
 * what is drawn: a search notice, a failure with a retry, a notice that there is no quote, or the
 * list of quotes. The pay button stands in the footer only while there is an active quote. The
 * same screen serves one account or, inside `MultiAddressScene`, several.
 */
import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard, View} from 'react-native'
import {payAtProvider} from '@/core/buy/payAtProvider'
import {useBuy} from '@/core/buy/useBuy'
import {SceneAccountFailure} from '@/features/accounts/SceneAccountFailure'
import {WatchWarning} from '@/features/accounts/WatchWarning'
import {BestQuoteLoading} from '@/features/trade/BestQuoteLoading'
import {MultiAddressScene} from '@/features/trade/MultiAddressScene'
import {ReceiverNotice} from '@/features/trade/ReceiverNotice'
import {device} from '@/platform/device'
import {Button} from '@/ui/components/Button'
import {FormScreen} from '@/ui/components/FormScreen'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {SpokenText} from '@/ui/components/SpokenText'
import {Text} from '@/ui/components/Text'
import {useFailureToast} from '@/ui/hooks/useFailureToast'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {redirectBackErrorHandler} from '@/ui/navigation/redirectBackErrorHandler'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {BuyTokens} from './form/BuyTokens'
import {RightHeader} from './history/RightHeader'
import {BuyQuoteList} from './quotes/BuyQuoteList'
import {useReceiver} from './useReceiver'

/** Buys a token for ordinary money, from the provider that the person chooses. */
export function BuyScreen({isForMultipleAddress = false}: {isForMultipleAddress?: boolean}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const navigation = useFernoAppNavigation()
  const {receiveToken, account} = useRouteParams<'Buy'>()
  // While `isAsked` is true, a warning lies over the screen: confirming it calls `confirm`, and
  // cancelling leaves the screen.
  const {receiver, isAsked, confirm} = useReceiver(account)
  const address = receiver?.address
  // The region is the device's country, not something chosen on this screen. `address` is
  // undefined while there is no receiver.
  const form = useBuy({address, region: device.country, receiveToken})
  const {question, quotes, activeQuote} = form
  useFailureToast(form.error)
  // The keyboard would cover the quotes that have just arrived. An empty or missing list leaves it
  // open, so typing can go on.
  useEffect(() => {
    if (quotes?.length) Keyboard.dismiss()
  }, [quotes])

  const buy = useVisitAction(async visit => {
    // Narrows both values for the call below; a press without a question or an active quote ends
    // here.
    if (!question || !activeQuote) return
    // `visit` is handed on so that the payment can tell whether this visit to the screen still
    // lasts. The route name tells the two forms of the screen apart.
    await payAtProvider(question, activeQuote.service_provider.id, isForMultipleAddress ? 'MultiBuy' : 'Buy', visit)
    // Runs once the payment step has returned, since quotes fetched before it may be out of date.
    // If that step throws, this line is not reached.
    form.refreshQuotes()
  })
  const button = <Button title={t('page.buy.toBuy')} loading={buy.isBusy} onPress={() => buy.run()} />
  return (
    <>
      <FormScreen footer={activeQuote && button}>
        <SceneAccountFailure forScene="MakeTransactionAbout" />
        <View style={styles.tokens}>
          <BuyTokens form={form} address={address} />
          <ReceiverNotice account={receiver} toToken={form.toToken} />
        </View>
        {form.loading && (
          <>
            <Text style={styles.heading}>{t('page.buy.searchingQuote')}</Text>
            <View style={styles.searching}>
              <BestQuoteLoading />
            </View>
          </>
        )}
        {form.hasFailed && <LoadFailure onRetry={form.refreshQuotes} />}
        {form.noQuote && <SpokenText style={styles.noQuote}>{t('page.buy.noQuote2')}</SpokenText>}
        {activeQuote && (
          <>
            <Text role="heading" style={styles.heading}>
              {t('page.buy.quote.title')}
            </Text>
            <BuyQuoteList form={form} />
          </>
        )}
      </FormScreen>
      <RightHeader />
      <WatchWarning visible={isAsked} onConfirm={confirm} onCancel={() => redirectBackErrorHandler(navigation)} />
    </>
  )
}

/** The person can change the account within the screen. */
export function BuyScreenForMultipleAddress() {
  // The flag must go with this wrapper: it makes the payment name 'MultiBuy', the same screen as
  // `ofScreen`, instead of 'Buy'.
  return (
    <MultiAddressScene ofScreen="MultiBuy">
      <BuyScreen isForMultipleAddress />
    </MultiAddressScene>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  tokens: {gap: 16},
  heading: {...roundedFont(16, '700', 20), marginTop: 24, marginBottom: 12, color: colors2024['neutral-title-1']},
  searching: {paddingVertical: 24, borderRadius: 16, borderWidth: 1, borderColor: colors2024['neutral-line']},
  noQuote: {...roundedFont(14, '500', 18), marginTop: 16, color: colors2024['red-default']},
}))
