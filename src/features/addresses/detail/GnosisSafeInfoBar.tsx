/*
 * Shows who owns a Safe and how many signatures it needs, one network at a time. The query yields
 * an entry for each network, the tabs choose among them, and the requirement and the owner list
 * follow the active entry. Nothing is drawn while there is no entry.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {type StyleProp, StyleSheet, type TextStyle, View} from 'react-native'
import type {SafeBasicInfo} from '@/core/safe/client/safeRecords'
import {useSafeOnAllNetworks} from '@/core/safe/hooks/safeQueries'
import {SafeOwnerName} from '@/features/accounts/SafeOwnerName'
import {splitAtTags} from '@/i18n/richText'
import {UnderlinedTabs} from '@/ui/classic/UnderlinedTabs'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Text} from '@/ui/components/Text'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/** The owners of a Safe on each of its networks, and how many of them have to sign. */
export function GnosisSafeInfoBar({address, labelStyle}: {address: string; labelStyle?: StyleProp<TextStyle>}) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  const {data: entries = [], isError, refetch} = useSafeOnAllNetworks(address)
  // Holds the chain's key and not the entry itself, so after a refetch the lookup below finds the
  // new data for the same tab.
  const [chosen, setChosen] = useState<string>()
  // Before a tab is pressed, or when the chosen network is no longer among the entries, the first
  // one is active.
  const active = entries.find(({chain}) => chain.enum === chosen) ?? entries[0]
  // Has to come before the test for an entry: a first load that fails leaves no entries either,
  // and would otherwise show nothing instead of the retry.
  if (isError) return <LoadFailure onRetry={refetch} />
  if (!active) return null
  return (
    <View style={styles.block}>
      <Text style={[styles.label, labelStyle]}>{t('page.addressDetail.admins')}</Text>
      <UnderlinedTabs
        tabs={entries.map(({chain}) => ({key: chain.enum, title: chain.name}))}
        value={active.chain.enum}
        onChange={setChosen}
      />
      <Requirement {...active.data} />
      {active.data.owners.map((owner, index) => (
        <View key={owner} style={[styles.owner, index > 0 && styles.parted]}>
          <SafeOwnerName address={owner} />
        </View>
      ))}
    </View>
  )
}

/**
 * Sets the share of signers into the translated sentence: a threshold of 2 with three owners reads
 * "2/3".
 */
function Requirement({threshold, owners}: SafeBasicInfo) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  const share = (
    <Text key="share" style={styles.share}>
      {threshold}/{owners.length}
    </Text>
  )
  // Untagged parts stay plain text, while a tagged part is replaced by `share` and its own text is
  // dropped. The key of `share` is fixed, so the translation should hold just one tag.
  const parts = splitAtTags(t('page.addressDetail.tx-requires'))
  return <Text style={styles.requirement}>{parts.map(({tag, text}) => (tag === undefined ? text : share))}</Text>
}

const getStyles = createGetStyles(colors => ({
  block: {paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors['neutral-line']},
  label: {...roundedFont(16, '700', 20), color: colors['neutral-title-1']},
  requirement: {...roundedFont(14, '400', 18), marginVertical: 4, color: colors['neutral-body']},
  share: {...roundedFont(14, '700', 18), color: colors['neutral-title-1']},
  owner: {flexDirection: 'row', paddingVertical: 13},
  parted: {borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors['neutral-line']},
}))
