import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import type {FollowUp} from '@/core/history/detail/Detail'
import {useSendRoutes} from '@/core/recipients/useSendRoutes'
import {useWhitelist} from '@/core/recipients/useWhitelist'
import {Button} from '@/ui/components/Button'
import {Tip} from '@/ui/components/Tip'
import {useAction} from '@/ui/hooks/useAction'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'

type WhitelistChoice = Extract<FollowUp, {type: 'AddToWhitelist'}>
type Repetition = Exclude<FollowUp, WhitelistChoice>

/** The one button that stays under a detail. */
export function FollowUpBar({followUp, isSingleAddress}: {followUp: FollowUp; isSingleAddress: boolean}) {
  const {safeOffBottom} = useSafeSizes()
  return (
    <View style={[styles.bar, {paddingBottom: Math.max(40, safeOffBottom + 16)}]}>
      {followUp.type === 'AddToWhitelist' ? (
        <WhitelistButton {...followUp} />
      ) : (
        <AgainButton repetition={followUp} isSingleAddress={isSingleAddress} />
      )}
    </View>
  )
}

function WhitelistButton({address, choose}: WhitelistChoice) {
  const {t} = useTranslation()
  const title = t('page.transactions.detail.AddToWhitelist')
  if (!useWhitelist().isAddrOnWhitelist(address)) return <Button title={title} onPress={choose} />
  return (
    <Tip content={t('page.whitelist.alreadyIn')}>
      <Button title={title} disabled />
    </Tip>
  )
}

function AgainButton({repetition, isSingleAddress}: {repetition: Repetition; isSingleAddress: boolean}) {
  const {t} = useTranslation()
  const {switchSceneCurrentAccount} = useSwitchSceneCurrentAccount()
  const {navigateToSendPolyScreen} = useSendRoutes()

  const {run} = useAction(async () => {
    const {type, params, account} = repetition
    if (account) await switchSceneCurrentAccount('MakeTransactionAbout', account)
    if (type === 'SendAgain') return navigateToSendPolyScreen(isSingleAddress, params)
    if (type === 'SwapAgain') {
      const screen = isSingleAddress ? RootNames.Swap : RootNames.MultiSwap
      return naviPush(RootNames.StackTransaction, {screen, params: {...params, swapAgain: true}})
    }
    const again = {...params, buyAgain: true}
    if (!isSingleAddress) return naviPush(RootNames.StackTransaction, {screen: RootNames.MultiBuy, params: again})
    naviPush(RootNames.StackTransaction, {screen: RootNames.Buy, params: {...again, ...(account && {account})}})
  })
  return <Button title={t(`page.transactions.detail.${repetition.type}`)} onPress={() => run()} />
}

const styles = StyleSheet.create({
  bar: {flexShrink: 0, paddingTop: 12, paddingHorizontal: 16},
})
