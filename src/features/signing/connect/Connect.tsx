/*
 * Runs the connection request from the review of the site to the answer. useSiteReview supplies
 * the facts, findings and mark, and useIgnoredFindings holds which findings the person has set
 * aside. Both feed whatHoldsConnect, whose result tells the footer whether Connect is held back.
 * Ignoring a finding therefore changes state here, and the next render works out the hold again.
 * Connect resolves the request with the chain and account in force at that moment.
 */
import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {KeyringAccount} from '@/core/accounts/Account'
import {markNameOf, type TrustMark} from '@/core/actions/security/trustMarks'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {useApproval} from '@/core/signing/approval/useApproval'
import {useSiteReview} from '@/core/signing/connect/useSiteReview'
import {whatHoldsConnect} from '@/core/signing/connect/whatHoldsConnect'
import {RuleDrawer} from '@/features/actions/RuleDrawer'
import {ChainSelector} from '@/features/chains/ChainSelector'
import {Text} from '@/ui/components/Text'
import {DappIcon} from '@/ui/dapps/DappIcon'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {toast} from '@/ui/toast/toast'
import type {ApprovalScreenProps} from '../ApprovalScreenProps'
import {Refusal} from '../refusal/refusals'
import {ConnectFooter} from './ConnectFooter'
import {ConnectSkeleton} from './ConnectSkeleton'
import {getConnectStyles} from './connectStyles'
import {OriginRules} from './OriginRules'
import {UserListDrawer} from './UserListDrawer'
import {useIgnoredFindings} from './useIgnoredFindings'

const MARK_TOASTS = {noMark: 'markRemovedToast', trusted: 'markAsTrustToast', blocked: 'markAsBlockToast'} as const

/** Asks whether a site may see an account, which one and on which chain, and shows what is known about the site. */
export function Connect({params, origin}: ApprovalScreenProps) {
  const {styles} = useTheme2024({getStyle: getConnectStyles})
  const {t} = useTranslation()
  const [, resolveApproval] = useApproval()
  const {review, rules, mark, setMark} = useSiteReview(origin)
  const {ignoredIds, select, ignoreAll, drawer} = useIgnoredFindings(rules)
  // This and the account stay undefined until the person picks, because the site's own values
  // arrive only with the review.
  const [chosenChain, setChosenChain] = useState<ChainEnum>()
  const [chosenAccount, setChosenAccount] = useState<KeyringAccount>()
  const [isMarking, setIsMarking] = useState(false)
  // The request's params are untyped, so an icon that isn't a string counts as none. It stands in
  // below when the review has no logo, or an empty one.
  const icon = typeof params.icon === 'string' ? params.icon : ''

  function changeMark(next: TrustMark) {
    const name = markNameOf(next)
    // Choosing the mark that is already set changes nothing: there is no toast, and the drawer
    // stays open.
    if (name === markNameOf(mark)) return
    setMark(name)
    toast.success(t(`page.connect.${MARK_TOASTS[name]}`))
    setIsMarking(false)
  }

  function drawReview() {
    // A failed review draws no footer, so there is no Connect button without findings to judge by.
    if (review.status === 'error') return <Refusal reason={t('page.securityEngine.unknownResult')} />
    if (review.status !== 'success') return <ConnectSkeleton />
    const {site, findings} = review
    // A pick wins over the review. If the site comes with chain A and the person picks B, the
    // selector shows B and B is what gets sent.
    const defaultChain = chosenChain ?? site.chain
    // This can still be null when neither the person nor the review names an account.
    const defaultAccount = chosenAccount ?? site.account
    return (
      <>
        <BottomSheetScrollView contentContainerStyle={styles.content}>
          <View style={styles.titleRow}>
            <Text role="heading" style={styles.title}>
              {t('page.connect.title')}
            </Text>
            <ChainSelector value={defaultChain} account={defaultAccount ?? undefined} onChange={setChosenChain} />
          </View>
          <View style={styles.site}>
            <DappIcon origin={origin} source={{uri: site.logo || icon}} style={styles.logo} />
            <Text style={styles.origin}>{origin}</Text>
          </View>
          <OriginRules
            site={site}
            findings={findings}
            ignoredIds={ignoredIds}
            onSelect={select}
            onEditUserList={() => setIsMarking(true)}
          />
        </BottomSheetScrollView>
        <ConnectFooter
          heldBy={whatHoldsConnect(findings, ignoredIds)}
          account={defaultAccount}
          onAccountChange={setChosenAccount}
          onIgnoreAll={() => ignoreAll(findings)}
          onConnect={() => resolveApproval({defaultChain, defaultAccount})}
        />
      </>
    )
  }

  // The drawers stand outside drawReview, so they stay mounted when the review changes its status.
  return (
    <View style={styles.screen}>
      {drawReview()}
      <RuleDrawer {...drawer} />
      <UserListDrawer
        {...mark}
        origin={origin}
        logo={icon}
        visible={isMarking}
        onChange={changeMark}
        onClose={() => setIsMarking(false)}
      />
    </View>
  )
}
