/*
 * Shows the person's mark for an address on one chain and lets them change it. The mark is derived
 * from the security engine's `userData` on each render, not kept here, so a choice made in the
 * sheet is first stored and then read back through `init`.
 */
import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import type {StyleProp, TextStyle} from 'react-native'
import {markNameOf, markOf, storeMark, type TrustMark} from '@/core/actions/security/trustMarks'
import {useApprovalSecurityEngine} from '@/core/actions/security/useApprovalSecurityEngine'
import type {Chain} from '@/core/foundation/chains/Chain'
import {toast} from '@/ui/classic/toast'
import {useAction} from '@/ui/hooks/useAction'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {EditableValue} from '../parts/EditableValue'
import {TrustMarkSheet} from '../TrustMarkSheet'

interface AddressMarkProps {
  address: string
  /**
   * `serverId` is part of what a mark is stored under, `name` only fills the sheet's title.
   */
  chain: Pick<Chain, 'serverId' | 'name'>
  textStyle?: StyleProp<TextStyle>
}

/** Whether the person trusts or blocks a contract on a chain. A press opens a sheet to change that. */
export function AddressMark({address, chain, textStyle}: AddressMarkProps) {
  const {t} = useTranslation()
  const {userData, init} = useApprovalSecurityEngine()
  const sheet = useSwitch()
  const party = {address, chainId: chain.serverId}
  const mark = markOf(userData, party)
  const current = markNameOf(mark)
  // The history shows marks too, where no approval has read them.
  useEffect(() => init(), [init])

  // Choosing the mark that is already set stores nothing and shows no toast. Choosing `noMark`
  // counts as a removal and is worded so.
  const choose = useAction((choice: TrustMark) => {
    const chosen = markNameOf(choice)
    if (chosen !== current) {
      storeMark(chosen, party)
      const isMarked = chosen !== 'noMark'
      toast.success(
        isMarked ? t('page.signTx.markAs', {mark: t(`page.signTx.${chosen}`)}) : t('page.signTx.markRemoved'),
      )
    }
    // Must follow `storeMark`, so that the marks read here include the new one.
    init()
  })

  return (
    <>
      <EditableValue
        label={t('page.signTx.myMark')}
        text={t(`page.signTx.${current}`)}
        textStyle={textStyle}
        gap={6}
        onPress={sheet.turnOn}
      />
      <TrustMarkSheet
        {...mark}
        subject="address"
        title={t('page.signTx.myMarkWithContract', {chainName: chain.name})}
        visible={sheet.on}
        onChange={choose.run}
        onClose={sheet.turnOff}
      />
    </>
  )
}
