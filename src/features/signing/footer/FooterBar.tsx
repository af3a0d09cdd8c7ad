import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {KeyringAccount} from '@/core/accounts/Account'
import {GAS_NOT_ENOUGH} from '@/core/gas/checkGasAndNonce'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import type {Risk} from '@/core/signing/findings/useFindings'
import type {GasPayment} from '@/core/signing/footer/GasPayment'
import {type SignConditions, signButtonState} from '@/core/signing/footer/signButtonState'
import {useTellReviewInUse} from '@/core/signing/review'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {useIsUnderSheet} from '@/ui/sheets/openSheets'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {AccountInfo} from './AccountInfo'
import {ActionGroup} from './ActionGroup'
import type {ActionRowProps} from './ActionRowProps'
import {GasOffers} from './GasOffers'
import {RiskTip} from './RiskTip'

interface FooterBarProps
  extends Pick<ActionRowProps, 'onSubmit' | 'onCancel' | 'chain' | 'isSwap' | 'isMiniSignTx'>,
    Pick<SignConditions, 'disabledProcess' | 'cantProcessReason' | 'checkErrors'> {
  account: KeyringAccount
  Header?: ReactNode
  /** Takes the place of the buttons. */
  Progress?: ReactNode
  /** Not where the footer is a sheet of its own. */
  hasShadow?: boolean
  risk?: Risk
  gasPayment?: GasPayment
}

/** The panel below a request: who pays, who signs, the buttons, and what still holds them back. */
export function FooterBar({account, Header, Progress, risk, gasPayment, ...props}: FooterBarProps) {
  const {disabledProcess, cantProcessReason, checkErrors, hasShadow = true, ...row} = props
  const {t} = useTranslation()
  const {styles, isLight} = useThemeStyles(getStyles)
  const {safeOffBottom} = useSafeSizes()
  // What is typed or chosen in a sheet above would vanish with the review.
  useTellReviewInUse(useIsUnderSheet())
  const isWatched = account.type === KEYRING_TYPE.WatchAddressKeyring
  const button = signButtonState({
    disabledProcess,
    checkErrors,
    gasPayment,
    hasUnProcessSecurityResult: risk?.hasUnProcessSecurityResult,
    cantProcessReason: isWatched ? t('page.signTx.canOnlyUseImportedAddress') : cantProcessReason,
  })

  return (
    <View
      style={[
        styles.bar,
        hasShadow && !row.isMiniSignTx && styles.raised,
        {paddingBottom: Math.max(20, safeOffBottom + 8)},
      ]}
    >
      {Header}
      {gasPayment && (
        <GasOffers
          account={account}
          payment={gasPayment}
          hasRiskTip={risk?.securityLevel !== undefined}
          onReject={row.onCancel}
        />
      )}
      {!row.isMiniSignTx && <AccountInfo account={account} isTestnet={Boolean(row.chain?.isTestnet)} />}
      {Progress || (
        <ActionGroup
          {...row}
          {...button}
          account={account}
          gasLess={Boolean(gasPayment?.useGasLess)}
          gasLessThemeColor={gasPayment?.gasLessConfig?.[isLight ? 'theme_color' : 'dark_color'] || undefined}
          isGasNotEnough={checkErrors?.some(({code}) => code === GAS_NOT_ENOUGH)}
        />
      )}
      {risk?.securityLevel && <RiskTip level={risk.securityLevel} onIgnoreAll={risk.onIgnoreAllRules} />}
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  bar: {gap: 12, paddingHorizontal: 20},
  raised: {
    paddingTop: 16,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: colors['neutral-bg-1'],
    boxShadow: '0 -4px 12px rgba(0, 0, 0, 0.08)',
  },
}))
