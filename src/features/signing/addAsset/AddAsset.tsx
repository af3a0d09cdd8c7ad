import {useQuery} from '@tanstack/react-query'
import {useTranslation} from 'react-i18next'
import {ActivityIndicator, StyleSheet, View} from 'react-native'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {findChain} from '@/core/foundation/chains/findChain'
import {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import {useApproval} from '@/core/signing/approval/useApproval'
import {findWatchedToken, type WatchedToken, watchedAddressOf} from '@/core/signing/findWatchedToken'
import {TokenHistoryList} from '@/features/tokens/TokenHistoryList'
import {TokenSummary} from '@/features/tokens/TokenSummary'
import {FooterButtonGroup} from '@/ui/classic/FooterButtonGroup'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {AppBottomSheetModalTitle} from '@/ui/sheets/AppBottomSheetModalTitle'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import type {ApprovalScreenProps} from '../ApprovalScreenProps'
import {Refusal} from '../refusal/refusals'
import {useChosenToken} from './useChosenToken'

/** A site asks the wallet to list a token. */
export function AddAsset({params, origin, account}: ApprovalScreenProps) {
  const {t} = useTranslation()
  const colors = useThemeColors()
  const address = watchedAddressOf(params.data)
  const owner = account?.address
  const {data: found, isError} = useQuery({
    queryKey: ['watchedToken', owner, origin, address],
    queryFn: async () => (owner && address ? findWatchedToken(owner, origin, address) : []),
  })

  if (isError) return <Refusal reason={t('page.addToken.lookupFailed')} />
  if (!found) {
    return <ActivityIndicator aria-label={t('global.loading')} color={colors['neutral-body']} style={styles.fill} />
  }
  if (!found.length) return <Refusal reason={t('page.addToken.tokenNotFound')} buttonTitle={t('global.ok')} />
  return <FoundToken found={found} account={account} />
}

function FoundToken({found, account}: {found: WatchedToken[]; account: KeyringAccount | null}) {
  const {t} = useTranslation()
  const {safeOffBottom} = useSafeSizes()
  const [, resolveApproval, rejectApproval] = useApproval()
  const chosen = useChosenToken(found, account)
  const token = chosen && new DisplayedToken(chosen.token)
  const obstacle = chosen ? chosen.obstacle : 'noTokenFound'

  return (
    <>
      <AppBottomSheetModalTitle title={t('page.addToken.title')} />
      <View style={styles.fill}>
        {token && (
          <>
            <View style={styles.summary}>
              <TokenSummary token={token} />
            </View>
            <TokenHistoryList address={account?.address} token={token} />
          </>
        )}
      </View>
      <FooterButtonGroup
        cancelText={t('global.cancelButton')}
        confirmText={t('global.addButton')}
        disabled={Boolean(obstacle)}
        disabledTip={obstacle && t(`page.addToken.${obstacle}`)}
        onCancel={() => rejectApproval()}
        onConfirm={() => chosen && resolveApproval(identityOf(chosen.token))}
        style={{marginTop: 0, paddingBottom: 20 + safeOffBottom}}
      />
    </>
  )
}

function identityOf({id, chain, symbol, decimals}: TokenItem) {
  return {id, chain, symbol, decimals, chainId: findChain({serverId: chain})?.id ?? ''}
}

const styles = StyleSheet.create({
  fill: {flex: 1},
  summary: {paddingHorizontal: 20},
})
