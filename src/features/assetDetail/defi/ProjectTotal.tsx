/*
 * Shows a project's total under its label, preceded by a note when the project's chain counts as
 * an app chain. The total arrives as finished text, so nothing is added up or formatted here.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {isAppChain} from '@/core/portfolio/defi/appChains'
import type {ProjectFields} from '@/core/portfolio/defi/DisplayedProject'
import {Text} from '@/ui/components/Text'
import {RcIconInfoCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** What the positions in a project are worth together. */
export function ProjectTotal({project, total}: {project: ProjectFields; total: string}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // The chain may be missing, and isAppChain is then given an empty string in place of undefined.
  // The note fills in the project's name where its text asks for a chain, as such a project stands
  // for its own chain.
  return (
    <View style={styles.block}>
      {isAppChain(project.chain ?? '') && (
        <View style={styles.note}>
          <RcIconInfoCC width={16} height={16} color={colors2024['neutral-foot']} />
          <Text style={styles.noteText}>{t('page.defiDetail.appChain', {chain: project.name})}</Text>
        </View>
      )}
      <Text style={styles.label}>{t('page.nextComponent.multiAddressHome.totalBalance')}</Text>
      <Text testID="project-total" style={styles.total}>
        {total}
      </Text>
    </View>
  )
}

/**
 * `flex` on the note's text makes a long sentence wrap beside the icon.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  block: {gap: 4, paddingTop: 16},
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginBottom: 12,
    padding: 12,
    borderRadius: 12,
    backgroundColor: colors2024['neutral-bg-2'],
  },
  noteText: {...roundedFont(14, '500', 18), flex: 1, color: colors2024['neutral-body']},
  label: {...roundedFont(14, '500', 18), color: colors2024['neutral-foot']},
  total: {...roundedFont(36, '800', 44), color: colors2024['neutral-title-1']},
}))
