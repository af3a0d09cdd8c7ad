import {pressedByKey} from '@/platform/pressing'
import {Text} from '../components/Text'
import {useThemeColors} from '../theme/useThemeColors'
import {useShowUserAgreementLikeModal} from './useShowUserAgreementLikeModal'

/** Opens a legal text from within a sentence. What lies around the link does not hear the press. */
export function LegalLink({to, children}: {to: 'termsOfUse' | 'privacyPolicy'; children: string}) {
  const colors = useThemeColors()
  const {viewTermsOfUse, viewPrivacyPolicy} = useShowUserAgreementLikeModal()
  return (
    <Text
      role="link"
      {...pressedByKey('Enter')}
      style={{color: colors['blue-default'], textDecorationLine: 'underline'}}
      onPress={event => {
        event.stopPropagation()
        if (to === 'termsOfUse') viewTermsOfUse()
        else viewPrivacyPolicy()
      }}
    >
      {children}
    </Text>
  )
}
