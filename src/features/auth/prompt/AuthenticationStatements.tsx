import {type StyleProp, View, type ViewStyle} from 'react-native'
import {CheckItem} from '@/ui/components/CheckItem'
import {Text} from '@/ui/components/Text'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import type {useAuthenticationSheet} from './useAuthenticationSheet'

interface AuthenticationStatementsProps {
  description?: string
  checks: ReturnType<typeof useAuthenticationSheet>['checks']
  checklistStyle?: StyleProp<ViewStyle>
}

/** What a person confirms: an explanation, and statements to tick. */
export function AuthenticationStatements({description, checks, checklistStyle}: AuthenticationStatementsProps) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <>
      {description ? <Text style={styles.description}>{description}</Text> : null}
      {checks.length > 0 && (
        <View style={[styles.checklist, checklistStyle]}>
          {checks.map(({label, checked, toggle}) => (
            <CheckItem key={label} label={label} checked={checked} onPress={toggle} />
          ))}
        </View>
      )}
    </>
  )
}

const getStyles = createGetStyles(colors => ({
  description: {marginVertical: 16, textAlign: 'center', fontSize: 14, lineHeight: 20, color: colors['neutral-body']},
  checklist: {gap: 12, marginBottom: 24},
}))
