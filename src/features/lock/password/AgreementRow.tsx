/*
 * Shows the sentence of consent as a checkbox whose links are marked in the translation itself.
 * The text is split at its numbered tags; parts with a known number become legal links and the
 * others stay plain. The parent owns the checked state.
 */
import {useTranslation} from 'react-i18next'
import {splitAtTags} from '@/i18n/richText'
import {CheckSentence} from '@/ui/components/CheckSentence'
import {Text} from '@/ui/components/Text'
import {LegalLink} from '@/ui/legal/LegalLink'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {CheckBoxCircled} from './CheckBoxCircled'

/** By the number of their tag in the text. */
const LINKS: Partial<Record<number, 'termsOfUse' | 'privacyPolicy'>> = {1: 'termsOfUse', 2: 'privacyPolicy'}

interface AgreementRowProps {
  checked: boolean
  onToggle: () => void
}

export function AgreementRow({checked, onToggle}: AgreementRowProps) {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  // Used twice: joined without tags as the label of the whole sentence, and part by part for
  // drawing.
  const parts = splitAtTags(t('page.createPassword.agreeToBoth'))
  return (
    <CheckSentence
      checked={checked}
      onToggle={onToggle}
      mark={<CheckBoxCircled checked={checked} />}
      label={parts.map(({text}) => text).join('')}
      style={styles.row}
    >
      <Text style={styles.text}>
        {parts.map(({text, tag = 0}) => {
          // A part without a tag counts as 0, which has no entry in `LINKS`, so it stays plain
          // text. Tag 1 gives `termsOfUse`, which is also the React key, so a translation should
          // use each tag once.
          const to = LINKS[tag]
          return to ? (
            <LegalLink key={to} to={to}>
              {text}
            </LegalLink>
          ) : (
            text
          )
        })}
      </Text>
    </CheckSentence>
  )
}

const getStyles = createGetStyles(colors => ({
  row: {gap: 6, paddingVertical: 12},
  text: {fontSize: 12, lineHeight: 18, color: colors['neutral-body']},
}))
