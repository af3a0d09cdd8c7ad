import {useTranslation} from 'react-i18next'
import type {GestureResponderEvent} from 'react-native'
import {CheckBoxRect} from '@/ui/components/CheckBoxRect'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useShowUserAgreementLikeModal} from '@/ui/legal/useShowUserAgreementLikeModal'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'

export function TermsRow({checked, onToggle}: {checked: boolean; onToggle: () => void}) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {viewTermsOfUse, viewPrivacyPolicy} = useShowUserAgreementLikeModal()

  function link(text: string, view: () => void) {
    const open = (event: GestureResponderEvent) => {
      event.stopPropagation()
      view()
    }
    return (
      <Text role="link" style={styles.link} onPress={open}>
        {text}
      </Text>
    )
  }

  return (
    <TouchableView role="checkbox" aria-checked={checked} style={styles.row} onPress={onToggle}>
      <CheckBoxRect checked={checked} size={20} />
      <Text style={styles.text}>
        {t('page.createPassword.agreeToTerms')} {link(t('page.createPassword.termOfUse'), viewTermsOfUse)}{' '}
        {t('page.createPassword.and')} {link(t('page.createPassword.PrivacyPolicy'), viewPrivacyPolicy)}
      </Text>
    </TouchableView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8},
  text: {
    flexShrink: 1,
    fontSize: 14,
    lineHeight: 18,
    fontFamily: 'SF Pro Rounded',
    color: colors2024['neutral-secondary'],
  },
  link: {color: colors2024['brand-default']},
}))
