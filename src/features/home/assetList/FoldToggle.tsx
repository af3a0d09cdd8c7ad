import {useTranslation} from 'react-i18next'
import {TokenRowSectionHeader} from '@/features/tokens/TokenRowSectionHeader'
import {SECTIONS, type Section} from './sections'
import type {FoldedGroups} from './useAssetRows'

interface FoldToggleProps {
  section: Section
  groups: FoldedGroups
  /** In place of merely opening or closing the group. */
  onPress?: () => void
}

/** The button and the total of a section's folded group. */
export function FoldToggle({section, groups, onPress}: FoldToggleProps) {
  const {t} = useTranslation()
  const {name, flag} = SECTIONS[section]
  return (
    <TokenRowSectionHeader
      name={t(name)}
      str={groups.totals[section]}
      fold={groups.folds[flag]}
      onPressFold={onPress ?? (() => groups.toggle(section))}
    />
  )
}
