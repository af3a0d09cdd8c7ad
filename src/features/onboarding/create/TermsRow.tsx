/*
 * Shows a consent sentence beside a checkbox, with the terms of use and the privacy policy as
 * links inside it. The row keeps no state: checked comes from the caller, and onToggle is handed
 * on to CheckSentence.
 */
import {useTranslation} from 'react-i18next'
import {CheckBoxRect} from '@/ui/components/CheckBoxRect'
import {CheckSentence} from '@/ui/components/CheckSentence'
import {Text} from '@/ui/components/Text'
import {LegalLink} from '@/ui/legal/LegalLink'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

export function TermsRow({checked, onToggle}: {checked: boolean; onToggle: () => void}) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  // The sentence comes in four translated pieces because two of them become links. Joined with
  // spaces, the same pieces give CheckSentence its label as one plain string.
  const agree = t('page.createPassword.agreeToTerms')
  const terms = t('page.createPassword.termOfUse')
  const and = t('page.createPassword.and')
  const privacy = t('page.createPassword.PrivacyPolicy')
  return (
    <CheckSentence
      checked={checked}
      onToggle={onToggle}
      mark={<CheckBoxRect checked={checked} size={20} />}
      label={[agree, terms, and, privacy].join(' ')}
    >
      <Text style={styles.text}>
        {agree} <LegalLink to="termsOfUse">{terms}</LegalLink> {and} <LegalLink to="privacyPolicy">{privacy}</LegalLink>
      </Text>
    </CheckSentence>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  text: {...roundedFont(14, '400', 18), color: colors2024['neutral-foot']},
}))
