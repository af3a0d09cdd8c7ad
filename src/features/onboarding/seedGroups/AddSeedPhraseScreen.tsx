import {useTranslation} from 'react-i18next'
import {ScrollView, StyleSheet, View} from 'react-native'
import {useSeedPhrase, type WalletTypeGroup} from '@/core/accounts/list/useSeedPhrase'
import {NormalScreenContainer} from '@/ui/classic/NormalScreenContainer'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconCreateSeed} from '@/ui/icons/addressIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {AddressItemInner} from './AddressItemInner'
import {useAddSeedPhraseAddress} from './useAddSeedPhraseAddress'

/** The wallet's seed phrases in the classic design, each with a way to more of its addresses. */
export function AddSeedPhraseScreen() {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const {seedPhraseList, isError, refetch} = useSeedPhrase()
  const addAddress = useAddSeedPhraseAddress()
  return (
    <NormalScreenContainer>
      <ScrollView contentContainerStyle={styles.groups}>
        {seedPhraseList.map((group, index) => (
          <SeedPhraseGroup key={group.publicKey} index={index} data={group} onAddAddress={addAddress} />
        ))}
        {isError && <LoadFailure message={t('page.unlock.vault.closedTitle')} onRetry={refetch} />}
      </ScrollView>
    </NormalScreenContainer>
  )
}

interface SeedPhraseGroupProps {
  /** From 0. */
  index: number
  data: WalletTypeGroup
  onAddAddress: (publicKey: string) => void
}

function SeedPhraseGroup({index, data, onAddAddress}: SeedPhraseGroupProps) {
  const {styles, colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.headline}>
        {t('page.newAddress.seedPhrase.numbered', {number: index + 1})}
      </Text>
      {data.list.map(account => (
        <View key={account.address} style={styles.row}>
          <AddressItemInner wallet={account} />
        </View>
      ))}
      <TouchableView style={styles.button} onPress={() => onAddAddress(data.publicKey)}>
        <RcIconCreateSeed width={20} height={20} color={colors['blue-default']} />
        <Text style={styles.buttonText}>{t('page.manageAddress.add-address')}</Text>
      </TouchableView>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  groups: {gap: 20, paddingHorizontal: 20, paddingTop: 8, paddingBottom: 40},
  card: {borderRadius: 6, backgroundColor: colors['neutral-card-1']},
  headline: {
    padding: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors['neutral-line'],
    fontSize: 15,
    fontWeight: '500',
    color: colors['neutral-title-1'],
  },
  row: {paddingHorizontal: 16, paddingVertical: 14},
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minHeight: 44,
    margin: 16,
    borderRadius: 6,
    backgroundColor: colors['blue-light-1'],
  },
  buttonText: {fontSize: 15, fontWeight: '500', color: colors['blue-default']},
}))
