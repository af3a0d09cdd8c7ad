/*
 * Shows the facts that identify a token, followed by its valuation with an info icon that explains
 * the term. The identity comes from the token itself and is there at once, whereas the valuation
 * needs the separate entity, which may be absent. The explanation opens in a global sheet, outside
 * this component's own tree.
 */
import {useTranslation} from 'react-i18next'
import type {TokenEntity} from '@/core/foundation/api/records/tokens'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import {formatUsdValueKMB} from '@/core/portfolio/display/formatUsdValueKMB'
import {DetailCard, DetailSection, InfoRow} from '@/features/tokens/DetailSection'
import {TokenIdentityRows} from '@/features/tokens/TokenIdentityRows'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconInfoCC} from '@/ui/icons/commonIcons'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** The token's name, chain, contract and fully diluted valuation. */
export function TokenChainAndContract({token, tokenEntity}: {token: TaggedToken; tokenEntity?: TokenEntity}) {
  const {t} = useTranslation()
  // A valuation of 0 is falsy and shows as '-', just like null, undefined or an entity that is
  // absent.
  const fdv = tokenEntity?.fdv ? formatUsdValueKMB(tokenEntity.fdv) : '-'
  return (
    <DetailSection title={t('page.tokenDetail.Info')}>
      <DetailCard>
        <TokenIdentityRows id={token._tokenId} chain={token.chain} name={token.name} />
        <InfoRow label={t('page.tokenDetail.fdv')} afterLabel={<FdvExplanation />} value={fdv} />
      </DetailCard>
    </DetailSection>
  )
}

function FdvExplanation() {
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  // The same words serve as the heading of the sheet and as the spoken label of the icon, which
  // has no text of its own.
  const title = t('page.tokenDetail.fdvTitle')

  function explain() {
    // The `onPress` below refers to `id` inside the very call that produces it. That works because
    // the handler runs only on a later press, when `id` has been assigned. The written type spares
    // TypeScript from inferring it out of an initializer that mentions it.
    const id: string = createGlobalBottomSheetModal2024({
      name: 'DESCRIPTION',
      title,
      sections: [{description: t('page.tokenDetail.fdvContent')}],
      nextButtonProps: {
        title: t('page.newAddress.whatIsSeedPhrase.GotIt'),
        onPress: () => removeGlobalBottomSheetModal2024(id),
      },
      bottomSheetModalProps: {snapPoints: [400], enableContentPanningGesture: true, enablePanDownToClose: true},
    })
  }

  return (
    <TouchableView aria-label={title} hitSlop={12} onPress={explain}>
      <RcIconInfoCC width={20} height={20} color={colors2024['neutral-secondary']} />
    </TouchableView>
  )
}
