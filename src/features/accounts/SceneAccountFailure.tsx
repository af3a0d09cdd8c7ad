import {useTranslation} from 'react-i18next'
import type {AccountSwitcherScene} from '@/core/accounts/scenes/sceneAccounts'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {LoadFailure} from '@/ui/components/LoadFailure'

/** Says so when a form has no account because the accounts could not be read. */
export function SceneAccountFailure({forScene}: {forScene: AccountSwitcherScene}) {
  const {t} = useTranslation()
  const {hasFailed, fetchAccounts} = useSceneAccountInfo({forScene})
  return hasFailed ? <LoadFailure message={t('page.unlock.vault.closedTitle')} onRetry={fetchAccounts} /> : null
}
