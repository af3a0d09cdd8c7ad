import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useSeedPhrase} from '@/core/accounts/list/useSeedPhrase'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {Card} from '@/ui/components/Card'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Text} from '@/ui/components/Text'
import {RcArrowRight} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {WizardScreen} from './WizardScreen'

/** For a wallet that has addresses: a new seed phrase, or one more address of a phrase that it holds. */
export function CreateSelectMethod() {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {seedPhraseList, isError, refetch} = useSeedPhrase()

  function createPhrase() {
    naviPush(RootNames.StackAddress, {
      screen: RootNames.CreateNewAddress,
      params: {
        noSetupPassword: true,
        useCurrentSeed: false,
        title: `2. ${t('screens.addressStackTitle.ConfrimAddress')}`,
      },
    })
  }

  return (
    <WizardScreen step={1}>
      <View style={styles.cards}>
        <Method
          title={t('page.nextComponent.createNewAddress.createNewSeedPhrase')}
          description={t('page.nextComponent.createNewAddress.createNewDesc')}
          onPress={createPhrase}
        />
        {seedPhraseList.length > 0 && (
          <Method
            title={t('page.nextComponent.createNewAddress.createOnCurrent')}
            description={t('page.nextComponent.createNewAddress.createOnCurrentDesc')}
            onPress={() => naviPush(RootNames.StackAddress, {screen: RootNames.CreateSelectOnCurrentSeed, params: {}})}
          />
        )}
        {isError && <LoadFailure message={t('page.unlock.vault.closedTitle')} onRetry={refetch} />}
      </View>
    </WizardScreen>
  )
}

function Method({title, description, onPress}: {title: string; description: string; onPress: () => void}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <Card style={styles.card} onPress={onPress}>
      <View style={styles.titleRow}>
        <Text style={styles.title}>{title}</Text>
        <RcArrowRight width={18} height={18} />
      </View>
      <Text style={styles.description}>{description}</Text>
    </Card>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  cards: {gap: 16, marginTop: 24},
  card: {alignItems: 'flex-start', gap: 8},
  titleRow: {flexDirection: 'row', alignItems: 'center', gap: 4},
  title: {...roundedFont(18, '700', 24), flexShrink: 1, color: colors2024['neutral-title-1']},
  description: {...roundedFont(15, '400', 20), color: colors2024['neutral-foot']},
}))
