import {CheckSentence} from '@/ui/components/CheckSentence'
import {Text} from '@/ui/components/Text'
import {LegalLink} from '@/ui/legal/LegalLink'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {CheckBoxCircled} from './CheckBoxCircled'

interface AgreementRowProps {
  checked: boolean
  onToggle: () => void
}

export function AgreementRow({checked, onToggle}: AgreementRowProps) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <CheckSentence
      checked={checked}
      onToggle={onToggle}
      mark={<CheckBoxCircled checked={checked} />}
      label="I have read and agree to the Term of Use and Privacy Policy"
      style={styles.row}
    >
      <Text style={styles.text}>
        I have read and agree to the <LegalLink to="termsOfUse">Term of Use</LegalLink> and{' '}
        <LegalLink to="privacyPolicy">Privacy Policy</LegalLink>
      </Text>
    </CheckSentence>
  )
}

const getStyles = createGetStyles(colors => ({
  row: {gap: 6, paddingVertical: 12},
  text: {fontSize: 12, lineHeight: 18, color: colors['neutral-body']},
}))
