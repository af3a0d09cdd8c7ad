import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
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
    <TouchableView role="checkbox" aria-checked={checked} style={styles.row} onPress={onToggle}>
      <CheckBoxCircled checked={checked} />
      <Text style={styles.text}>
        I have read and agree to the <LegalLink to="termsOfUse">Term of Use</LegalLink> and{' '}
        <LegalLink to="privacyPolicy">Privacy Policy</LegalLink>
      </Text>
    </TouchableView>
  )
}

const getStyles = createGetStyles(colors => ({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, paddingVertical: 12},
  text: {flexShrink: 1, fontSize: 12, lineHeight: 18, color: colors['neutral-body']},
}))
