/*
 * Tells in a bottom sheet why one approval of a batch was not revoked. The failure code picks the
 * sentence, and a cost that came with a too high fee decides the rest: with it the person may
 * cancel or revoke all the same, without it there is just a button to close. The sheet sends
 * nothing itself and hands the answer to the callbacks it was given.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {formatGasHeaderUsdValue} from '@/core/foundation/format/amounts'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import type {FailedCode} from '@/core/signing/send/FailedCode'
import type {TextIn} from '@/i18n'
import {Button} from '@/ui/components/Button'
import {FooterButtonGroup} from '@/ui/components/FooterButtonGroup'
import {Text} from '@/ui/components/Text'
import {RcIconWarningCircleCC} from '@/ui/icons/commonIcons'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * The Record type demands a text for each code, so a new code does not compile until it has one. A
 * rejection shares the general text. The text for an unknown fee is missing here because it
 * depends on the cost and not on the code.
 */
const FailReason: Record<FailedCode, TextIn<'page.approvals.revokeModal'>> = {
  GasNotEnough: 'gasNotEnough',
  GasTooHigh: 'gasTooHigh',
  SubmitTxFailed: 'submitTxFailed',
  DefaultFailed: 'defaultFailed',
  SimulationFailed: 'simulationFailed',
  UserRejected: 'defaultFailed',
}

/** Why a row of a batch failed. One whose fee was too high, or cannot be told, can be sent all the same. */
export function BatchRevokeErrorReason(props: SheetProps['BATCH_REVOKE_ERROR_REASON']) {
  const {failedCode = 'DefaultFailed', gasCostUsd, onCancel, onStillRevoke} = props
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const {androidOnlyBottomOffset} = useSafeSizes()
  // A cost that comes with another code is dropped here, so it neither shows nor offers to go on.
  const highFee = failedCode === 'GasTooHigh' ? gasCostUsd : undefined
  // A cost of zero stands for a fee that could not be told. It changes the sentence, but the value
  // is still an object and so truthy, and the button to revoke anyway stays.
  const reason = t(`page.approvals.revokeModal.${highFee?.isZero() ? 'gasFeeUnknown' : FailReason[failedCode]}`)
  // The amount is added just for a cost above zero. Otherwise this is false or undefined, which
  // React renders as nothing.
  const cost = highFee?.gt(0) && formatGasHeaderUsdValue(highFee)
  return (
    <AutoLockView as="BottomSheetView" style={{paddingBottom: 36 + androidOnlyBottomOffset}}>
      <View style={styles.heading}>
        <RcIconWarningCircleCC width={22} height={22} color={colors2024['red-default']} />
        <Text role="heading" style={styles.title}>
          {t('page.approvals.errorReason.title')}
        </Text>
      </View>
      <Text style={styles.reason}>
        {reason}
        {cost && ` ${t('page.approvals.revokeModal.estimatedGas', {cost})}`}
      </Text>
      {highFee ? (
        <FooterButtonGroup
          confirmText={t('page.approvals.revokeModal.stillRevoke')}
          onCancel={onCancel}
          onConfirm={onStillRevoke}
        />
      ) : (
        <Button title={t('page.approvals.revokeModal.iGotIt')} onPress={onCancel} containerStyle={styles.button} />
      )}
    </AutoLockView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  heading: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, paddingTop: 12},
  title: {...roundedFont(20, '700', 24), color: colors2024['red-default']},
  reason: {...roundedFont(16, '500', 20), margin: 16, textAlign: 'center', color: colors2024['red-default']},
  button: {margin: 20},
}))
