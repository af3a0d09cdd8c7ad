import {useTranslation} from 'react-i18next'
import {CheckBoxRect} from '@/ui/components/CheckBoxRect'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {LegalLink} from '@/ui/legal/LegalLink'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

export function TermsRow({checked, onToggle}: {checked: boolean; onToggle: () => void}) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  return (
    <TouchableView role="checkbox" aria-checked={checked} style={styles.row} onPress={onToggle}>
      <CheckBoxRect checked={checked} size={20} />
      <Text style={styles.text}>
        {t('page.createPassword.agreeToTerms')}{' '}
        <LegalLink to="termsOfUse">{t('page.createPassword.termOfUse')}</LegalLink> {t('page.createPassword.and')}{' '}
        <LegalLink to="privacyPolicy">{t('page.createPassword.PrivacyPolicy')}</LegalLink>
      </Text>
    </TouchableView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8},
  text: {...roundedFont(14, '400', 18), flexShrink: 1, color: colors2024['neutral-secondary']},
}))
