/*
 * Shows an address with its source and risks and lets the person confirm only after accepting
 * them. `useConfirmAddress` holds the state and the logic; the components here draw what it
 * returns and pass presses back to it. Until the checks have loaded there is only a placeholder,
 * with neither switch nor buttons. After that, confirming goes through an authentication button
 * before the hook's `onAuthenticated` runs.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {RiskType} from '@/core/recipients/useRisks'
import {AuthButton, type AuthButtonProps} from '@/features/auth/AuthButton'
import {usePasswordTitle} from '@/features/auth/usePasswordTitle'
import {AppSwitch2024} from '@/ui/components/AppSwitch2024'
import {CheckBoxRect} from '@/ui/components/CheckBoxRect'
import {FooterButtonGroup} from '@/ui/components/FooterButtonGroup'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconWarningCircleCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AddressPopover, AddressSource} from './addressCards'
import {useConfirmAddress} from './useConfirmAddress'

/**
 * `Risks` looks up each risk here, so a new `RiskType` needs an entry of its own. The values are
 * translation keys and must match the language files letter by letter, odd spellings included.
 */
const RISK_TEXTS = {
  [RiskType.NEVER_SEND]: 'page.confirmAddress.risks.noSend',
  [RiskType.SCAM_ADDRESS]: 'page.confirmAddress.risks.scamAddress',
  [RiskType.CONTRACT_ADDRESS]: 'page.confirmAddress.risks.contractAddress',
  [RiskType.CEX_NO_DEPOSIT]: 'page.confirmAddress.risks.dexNoDeposite',
} as const

/** The sheet that shows an address and its risks before it is paid or trusted. The caller removes it. */
export function ConfirmAddress(props: SheetProps['CONFIRM_ADDRESS']) {
  const {account, title, disbaleWhiteSwitch, onCancel} = props
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const {bottom} = useSafeAreaInsets()
  // The hook gets all the props, including those that are not read here; `onCancel` alone goes
  // directly to the footer.
  const check = useConfirmAddress(props)
  // With no risks there is no checkbox to tick, so the hook must give `isAccepted` as true by
  // itself, or the confirm button would stay disabled.
  const {loading, risks, whitelisting, isAccepted} = check
  const switchName = t('page.whitelist.addToWhitelist')

  // The buttons are absent while loading, so nothing can be confirmed before the risks are known.
  // `isDescribing` shows the same placeholder but holds nothing back. A failed check adds a notice
  // with a retry above the risks and leaves the buttons in place. `disbaleWhiteSwitch` does two
  // things: it hides the switch and picks the plain `AuthButton`, whose usual title suits a
  // request to whitelist.
  return (
    <View style={[styles.sheet, {paddingBottom: 24 + bottom}]}>
      <Text role="heading" style={styles.title}>
        {title ?? t('page.confirmAddress.sendTo')}
      </Text>
      <AddressPopover address={account.address} loading={loading} />
      <AddressSource account={account} addressDesc={check.addressDesc} loading={loading} />
      {!loading && !disbaleWhiteSwitch && (
        <View style={styles.switchRow}>
          <Text style={styles.switchName}>{switchName}</Text>
          <AppSwitch2024 aria-label={switchName} value={whitelisting.isOn} onValueChange={whitelisting.setIsOn} />
        </View>
      )}
      {(loading || check.isDescribing) && (
        <View role="progressbar" aria-label={t('global.loading')}>
          <Skeleton width="100%" height={44} borderRadius={12} />
        </View>
      )}
      {!loading && (
        <>
          {check.onRetry && (
            <LoadFailure message={t('page.confirmAddress.notChecked')} onRetry={check.onRetry} style={styles.bare} />
          )}
          {risks.length > 0 && <Risks risks={risks} isAccepted={isAccepted} onToggle={check.toggleAccepted} />}
          <FooterButtonGroup
            authButton={disbaleWhiteSwitch ? AuthButton : RecipientAuthButton}
            confirmDisabled={!isAccepted}
            onCancel={onCancel}
            onConfirm={check.onAuthenticated}
            style={styles.bare}
          />
        </>
      )}
    </View>
  )
}

/** The usual title of the password sheet, "Add to Whitelist", would be untrue for an address that is only paid. */
function RecipientAuthButton(props: AuthButtonProps) {
  const {t} = useTranslation()
  // `authTitle` comes after the spread, so it wins over a title passed in the props.
  return <AuthButton {...props} authTitle={usePasswordTitle(t('page.confirmAddress.title'))} />
}

interface RisksProps {
  /**
   * Each risk serves as its own React key, so the list must not hold duplicates.
   */
  risks: readonly RiskType[]
  isAccepted: boolean
  onToggle: () => void
}

/**
 * One tick accepts all the listed risks together. The whole line is the control: the press handler
 * and the accessible state sit on the outer view, and `CheckBoxRect` only draws the mark.
 */
function Risks({risks, isAccepted, onToggle}: RisksProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <View style={styles.risks}>
      {risks.map(risk => (
        <View key={risk} role="alert" style={styles.risk}>
          <RcIconWarningCircleCC width={18} height={18} color={colors2024['red-default']} />
          <Text style={styles.riskText}>{t(RISK_TEXTS[risk])}</Text>
        </View>
      ))}
      <TouchableView role="checkbox" aria-checked={isAccepted} onPress={onToggle} style={styles.tick}>
        <CheckBoxRect checked={isAccepted} />
        <Text style={styles.tickText}>{t('page.confirmAddress.checkbox')}</Text>
      </TouchableView>
    </View>
  )
}

/**
 * `bare` removes the padding of the shared notice and footer, because `sheet` already keeps 20
 * free on each side and spaces its children by 16. In the risk and switch rows, `flex: 1` gives
 * the text the remaining width, so long translations wrap there.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  sheet: {gap: 16, paddingHorizontal: 20},
  title: {...roundedFont(20, '800', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
  switchRow: {minHeight: 32, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 4},
  switchName: {...roundedFont(16, '500', 20), flex: 1, color: colors2024['neutral-body']},
  risks: {gap: 8},
  risk: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 12,
    borderRadius: 12,
    backgroundColor: colors2024['red-light-1'],
  },
  riskText: {...roundedFont(15, '700', 20), flex: 1, color: colors2024['neutral-title-1']},
  tick: {minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8},
  tickText: {...roundedFont(14, '500', 18), flexShrink: 1, color: colors2024['neutral-body']},
  bare: {padding: 0},
}))
