/*
 * Draws the address and common icons in one row, tinting those whose names end in `CC`.
 */
import * as addressIcons from '@/ui/icons/addressIcons'
import * as commonIcons from '@/ui/icons/commonIcons'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {Row, Section} from '../Section'

export function Icons() {
  const {colors2024} = useTheme2024()
  // The nested set must come out first, or the loop would render a plain object as a component.
  // Its icons are merged back below.
  const {ICONS_COMMON_2024, ...common} = commonIcons
  const {RcIconLockCC, ...icons} = {...addressIcons, ...common, ...ICONS_COMMON_2024}
  return (
    <Section title="Icons">
      <Row>
        {Object.entries(icons).map(([name, Icon]) => (
          <Icon key={name} {...(name.endsWith('CC') && {color: colors2024['neutral-title-1']})} />
        ))}
        <RcIconLockCC color={colors2024['brand-default']} surroundColor={colors2024['neutral-bg-1']} />
      </Row>
    </Section>
  )
}
