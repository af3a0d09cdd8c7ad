import {createElement, useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import {useOpenedActiveDappState} from '@/core/dapps/activeDappState'
import {isApprovalModalName} from '@/core/foundation/sheets/approvalSheet'
import type {ApprovalData} from '@/core/provider/approval/ApprovalTask'
import {isSenderInFront} from '@/core/signing/approval/isSenderInFront'
import {OwnApprovalContext} from '@/core/signing/approval/useApproval'
import {useShownApproval} from '@/core/signing/approval/useShownApproval'
import {DoubleTapShield} from '@/ui/components/DoubleTapShield'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {useOwnSheet} from '@/ui/sheets/ownSheet'
import {ApprovalComponent} from './host/ApprovalComponent'
import {Refusal, Unknown} from './refusal/refusals'

/** A page can have people tap fast, and then ask under their finger. */
const FIRST_REQUEST_MS = 250
/** Nobody has read anything yet of a request that takes another's place. */
const NEW_REQUEST_MS = 500

/** The content of the sheet in which a person decides about a request. */
export function Approval() {
  const {id, fitApproval} = useOwnSheet()
  const {approval, followsAnother} = useShownApproval(id)
  const pageInFront = useOpenedActiveDappState()
  const component = approval && screenNameOf(approval.data)

  useEffect(() => {
    if (component) fitApproval(component)
  }, [component, fitApproval])

  if (!approval) return null
  // A waiting screen follows what the person has approved already. Drawn anew, it would not know how that has ended.
  const isWait = approval.data.isUnshift
  const isShown = isWait || isSenderInFront(approval.data, pageInFront)
  return (
    <OwnApprovalContext key={`${approval.id} ${isShown}`} value={approval}>
      <AutoLockView style={styles.frame}>
        {isShown ? drawScreen(approval.data) : <ShouldntRenderApproveDueToDappDisappeared />}
        {!isWait && <DoubleTapShield forMs={followsAnother ? NEW_REQUEST_MS : FIRST_REQUEST_MS} />}
      </AutoLockView>
    </OwnApprovalContext>
  )
}

function screenNameOf({approvalComponent: name = ''}: ApprovalData) {
  return isApprovalModalName(name) && ApprovalComponent[name] ? name : 'Unknown'
}

function drawScreen(data: ApprovalData) {
  const {params = {}, origin, account = null} = data
  const screen = ApprovalComponent[screenNameOf(data)]?.() ?? Unknown
  return createElement(screen, {params, origin: origin || params.origin || '', account})
}

function ShouldntRenderApproveDueToDappDisappeared() {
  const {t} = useTranslation()
  return <Refusal reason={t('page.signFooterBar.pageNotInFront')} />
}

const styles = StyleSheet.create({
  frame: {flex: 1},
})
