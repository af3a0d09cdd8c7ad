import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {USER_REJECTED, useApproval} from '@/core/signing/approval/useApproval'
import {FooterButton} from '@/ui/classic/FooterButton'
import {Text} from '@/ui/components/Text'
import {RcIconWarningCircleCC} from '@/ui/icons/commonIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/** The wallet never signs a bare hash: nobody can tell what it stands for. */
export function ETHSign() {
  const {t} = useTranslation()
  return <Refusal reason={t('page.ethSign.alert')} />
}

export function Unknown() {
  const {t} = useTranslation()
  return <Refusal reason={t('page.signTx.notInThisVersion')} />
}

/** Says why a request cannot be approved. All that the person can do is cancel it. */
export function Refusal({reason, buttonTitle}: {reason: string; buttonTitle?: string}) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  const [, , rejectApproval] = useApproval()
  return (
    <>
      <View style={styles.body}>
        <RcIconWarningCircleCC width={52} height={52} color={colors['orange-default']} />
        <Text role="alert" style={styles.reason}>
          {reason}
        </Text>
      </View>
      <FooterButton title={buttonTitle ?? t('global.cancel')} onPress={() => rejectApproval(USER_REJECTED)} />
    </>
  )
}

const getStyles = createGetStyles(colors => ({
  body: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, paddingHorizontal: 20},
  reason: {fontSize: 16, lineHeight: 22, fontWeight: '500', textAlign: 'center', color: colors['neutral-title-1']},
}))
