import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useSeedPhrase} from '@/core/accounts/list/useSeedPhrase'
import {toastUnlessGivenUp, useEnterPassphraseModal} from '@/features/accounts/useEnterPassphraseModal'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {SeedPhraseGroup} from './SeedPhraseGroup'
import {WizardScreen} from './WizardScreen'

/** Which seed phrase the next address comes from. */
export function CreateSelectOnCurrentSeed() {
  const {t} = useTranslation()
  const {seedPhraseList, isError, refetch, handleAddSeedPhraseAddress2024} = useSeedPhrase()
  const askForPassphrase = useEnterPassphraseModal('publickey')
  const {run: addAddress} = useVisitAction(
    async (visit, publicKey: string) => {
      await askForPassphrase(publicKey)
      if (!visit.aborted) handleAddSeedPhraseAddress2024(publicKey)
    },
    {onError: toastUnlessGivenUp},
  )

  return (
    <WizardScreen step={2}>
      <View style={{gap: 16, marginTop: 24}}>
        {seedPhraseList.map((group, index) => (
          <SeedPhraseGroup key={group.publicKey} index={index} data={group} onAddAddress={addAddress} />
        ))}
        {isError && <LoadFailure message={t('page.unlock.vault.closedTitle')} onRetry={refetch} />}
      </View>
    </WizardScreen>
  )
}
