import {BottomSheetView} from '@gorhom/bottom-sheet'
import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {Chain} from '@/core/foundation/chains/Chain'
import {accountKind} from '@/core/keyring/accountKinds'
import {OwnApprovalContext, useOwnApproval} from '@/core/signing/approval/useApproval'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {useControlledSheet} from '@/ui/sheets/useControlledSheet'
import {FooterBar} from '../footer/FooterBar'
import {usePrepareSigner} from '../frame/usePrepareSigner'

interface GnosisAdminFooterBarPopupProps {
  visible: boolean
  owner: KeyringAccount
  chain: Chain
  onSubmit: () => Promise<void>
  /** Also called once the sheet is gone, whichever way. */
  onCancel: () => void
}

/** The footer of the owner who signs, with the buttons of that owner's kind of account. */
export function GnosisAdminFooterBarPopup({visible, owner, chain, onSubmit, onCancel}: GnosisAdminFooterBarPopupProps) {
  const {t} = useTranslation()
  const sheet = useControlledSheet(visible)
  const approval = useOwnApproval()
  const prepareSigner = usePrepareSigner(owner)

  async function submit() {
    if (await prepareSigner()) await onSubmit()
  }

  return (
    <AppBottomSheetModal ref={sheet} enableDynamicSizing onDismiss={onCancel}>
      <BottomSheetView>
        {/* A sheet's content is drawn at the root of the app, outside the approval. */}
        <OwnApprovalContext value={approval}>
          <AutoLockView style={styles.content}>
            <FooterBar
              account={owner}
              chain={chain}
              hasShadow={false}
              disabledProcess={false}
              cantProcessReason={accountKind(owner.type)?.waitsOn ? undefined : t('page.signTx.safeTx.ownerCannotSign')}
              onSubmit={submit}
              onCancel={onCancel}
            />
          </AutoLockView>
        </OwnApprovalContext>
      </BottomSheetView>
    </AppBottomSheetModal>
  )
}

const styles = StyleSheet.create({content: {paddingTop: 12}})
