/*
 * Shows a form filled with the network a site offers, and answers the site's request once that
 * network is saved. The offer is first reduced to a few loosely typed fields, which become the
 * form's initial values. Submitting stores the network, then onSaved checks that the request is
 * still waiting before it confirms and resolves. If the request has gone by then, the network just
 * stored is removed again.
 */
import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {addCustomTestnet, removeCustomTestnet} from '@/core/chains/apiCustomTestnet'
import {isRecord} from '@/core/foundation/isRecord'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {useApproval} from '@/core/signing/approval/useApproval'
import {CustomTestnetForm} from '@/features/chains/CustomTestnetForm'
import {useCustomTestnetForm} from '@/features/chains/useCustomTestnetForm'
import {FooterButtonGroup} from '@/ui/classic/FooterButtonGroup'
import {toast} from '@/ui/classic/toast'
import {Text} from '@/ui/components/Text'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {AppBottomSheetModalTitle} from '@/ui/sheets/AppBottomSheetModalTitle'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import type {ApprovalScreenProps} from '../ApprovalScreenProps'

/** Offers to add the network that a site asks for. Once it is approved, the request itself moves the site there. */
export function AddChain({params}: ApprovalScreenProps) {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const {safeOffBottom} = useSafeSizes()
  const [getApproval, resolveApproval, rejectApproval] = useApproval()
  const form = useCustomTestnetForm({
    initialValues: offeredNetwork(params.data?.[0]),
    onSubmit: (network, {visit}) => addCustomTestnet(network, {ga: {source: 'dapp'}, visit}),
    // The store comes before the answer, so the site gets its yes only for a network that was
    // saved. The id is what the save reports, and is used to undo it.
    async onSaved({id}) {
      // A node may answer while the sheet of its refused network is still closing.
      if (!(await getApproval())) return removeCustomTestnet(id)
      toast.success(t('page.addChain.added'))
      await resolveApproval()
    },
  })

  // Counts the request once per mount, whatever the person decides. Nothing waits for the report.
  useEffect(() => {
    void matomoRequestEvent({category: 'Custom Network', action: 'Dapp Add Network'})
  }, [])

  return (
    <>
      <AppBottomSheetModalTitle title={t('page.addChain.title')} style={styles.title} />
      <BottomSheetScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <Text style={styles.warning}>{t('page.addChain.desc')}</Text>
        <CustomTestnetForm form={form} idDisabled />
      </BottomSheetScrollView>
      <FooterButtonGroup
        cancelText={t('global.cancelButton')}
        confirmText={t('global.addButton')}
        loading={form.isSubmitting}
        onCancel={() => rejectApproval()}
        onConfirm={form.handleSubmit}
        style={{marginTop: 0, paddingBottom: 20 + safeOffBottom}}
      />
    </>
  )
}

/** The page may have sent anything. */
function offeredNetwork(offer: unknown) {
  // An offer that isn't an object gives an empty form instead of an exception while rendering.
  if (!isRecord(offer)) return {}
  // Of a list such as ['a', 'b'] it takes 'a'. An empty list, or a value that isn't a list, gives
  // undefined.
  const first = (list: unknown) => (Array.isArray(list) ? list[0] : undefined)
  // Number reads hex strings too, so a chainId of '0x64' becomes 100, while a missing one becomes
  // NaN. The other fields are passed on with their types unchecked.
  return {
    id: Number(offer.chainId),
    name: offer.chainName,
    rpcUrl: first(offer.rpcUrls),
    nativeTokenSymbol: isRecord(offer.nativeCurrency) ? offer.nativeCurrency.symbol : undefined,
    scanLink: first(offer.blockExplorerUrls),
  }
}

const getStyles = createGetStyles(colors => ({
  title: {paddingTop: 12, paddingHorizontal: 20},
  content: {gap: 16, paddingHorizontal: 20, paddingBottom: 20},
  warning: {
    padding: 12,
    borderRadius: 8,
    fontSize: 14,
    lineHeight: 19,
    textAlign: 'center',
    color: colors['neutral-body'],
    backgroundColor: colors['neutral-card-2'],
  },
}))
