/*
 * Shows the balance of the gas account and offers the actions on it. The card picks what to show
 * from the value, error and loading state of the account info, and the buttons then depend on the
 * balance, on store purchases and on whether something stands in the way of a deposit. Presses are
 * passed up to the caller, which opens the sheets. A blocked deposit instead opens an explanation.
 */
import type {PropsWithChildren} from 'react'
import {useTranslation} from 'react-i18next'
import {Pressable, type StyleProp, View, type ViewStyle} from 'react-native'
import type {GasAccount} from '@/core/foundation/api/records/gasAccount'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {depositObstacle} from '@/core/gasAccount/deposit/depositRules'
import {useAml, useGasAccountInfo, useGasBalanceRefresh} from '@/core/gasAccount/useGasAccountInfo'
import {Button} from '@/ui/components/Button'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {Tip} from '@/ui/components/Tip'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {GasAccountBlueLogo, GasAccountWrapperBg} from '../parts/cardPictures'
import {explain} from '../parts/explain'
import {type DepositMethod, StoreButton, TokenButton} from '../parts/methodButtons'

interface CardActions {
  /** Without a method the person chooses one. */
  onDepositPress: (type?: DepositMethod) => void
  onWithdrawPress: () => void
}

/** The balance of the gas account that is logged in, and what can be done with it. */
export function GasAccountCard(actions: CardActions) {
  const {styles} = useTheme2024({getStyle})
  // A value and an error can be present together: the last known balance then stays on the card
  // with its buttons, and the failure is shown between them.
  const {value, error, loading} = useGasAccountInfo()
  const {refresh} = useGasBalanceRefresh()
  // A retry hides the failure as soon as loading starts. If there is no value yet, the skeletons
  // take its place.
  const hasFailed = Boolean(error) && !loading
  return (
    <GasAccountWrapperBg>
      <GasAccountBlueLogo size={50} />
      {value && (
        <Text testID="gas-account-balance" style={styles.balance}>
          {formatUsdValue(value.account.balance || 0)}
        </Text>
      )}
      {hasFailed && <LoadFailure onRetry={refresh} style={styles.failure} />}
      {value && <CardButtons account={value.account} {...actions} />}
      {!value && !hasFailed && (
        <>
          <Skeleton width={140} height={42} style={styles.centred} />
          <Skeleton width="100%" height={56} borderRadius={12} />
        </>
      )}
    </GasAccountWrapperBg>
  )
}

function CardButtons({account, onDepositPress, onWithdrawPress}: CardActions & {account: GasAccount}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // `useAml` is a hook, so it has to run before the early return below. A missing balance counts
  // as 0.
  const obstacle = depositObstacle(account.balance || 0, useAml())
  const disabled = obstacle !== undefined
  // With nothing in the account there is nothing to withdraw, so both deposit methods are offered
  // directly, and each press already names its method.
  if (!account.balance) {
    return (
      <DepositFrame obstacle={obstacle} style={styles.stacked}>
        <TokenButton disabled={disabled} onPress={() => onDepositPress('token')} />
        <StoreButton disabled={disabled} onPress={() => onDepositPress('pay')} />
      </DepositFrame>
    )
  }
  const withdraw = (
    <Button
      type="ghost"
      title={t('page.gasAccount.withdraw')}
      disabled={account.has_iap_order}
      onPress={onWithdrawPress}
    />
  )
  // Serves as both the tip's content and the accessibility hint, so that the reason is also given
  // to those who cannot see the tip.
  const whyNot = t('page.gasAccount.withdrawDisabledIAP')
  // The tip wraps the withdraw button only when a store purchase has disabled it. The deposit
  // press is wrapped in a function of its own, because passing `onDepositPress` directly would
  // hand it the press event as the method.
  return (
    <View style={styles.sideBySide}>
      <View style={styles.half}>
        {account.has_iap_order ? (
          <Tip content={whyNot} pressableProps={{hitSlop: 0, accessibilityHint: whyNot}}>
            {withdraw}
          </Tip>
        ) : (
          withdraw
        )}
      </View>
      <DepositFrame obstacle={obstacle} style={styles.half}>
        <Button title={t('component.gasAccount.deposit')} disabled={disabled} onPress={() => onDepositPress()} />
      </DepositFrame>
    </View>
  )
}

interface DepositFrameProps {
  /**
   * Tied to the rule's return type, because the value is also used as part of a translation key: a
   * new obstacle needs a text under `page.gasAccount`.
   */
  obstacle: ReturnType<typeof depositObstacle>
  style: StyleProp<ViewStyle>
}

/** Takes the press that a disabled button lets through, and says why it is disabled. */
function DepositFrame({obstacle, style, children}: PropsWithChildren<DepositFrameProps>) {
  const {t} = useTranslation()
  // Without an obstacle a plain view is used, so the frame takes no presses and the buttons inside
  // handle their own. Both branches get the same style, which keeps the layout unchanged when an
  // obstacle comes or goes.
  if (!obstacle) return <View style={style}>{children}</View>
  const text = t(`page.gasAccount.${obstacle}`)
  const buttonTitle = t('page.tokenDetail.excludeBalanceTipsButton')
  return (
    <Pressable
      style={style}
      accessibilityHint={text}
      onPress={() => explain({title: t('page.gasAccount.whyNoDeposit'), text, buttonTitle})}
    >
      {children}
    </Pressable>
  )
}

/**
 * The two halves share the width equally through `flex: 1`, whatever the length of their titles.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  balance: {...roundedFont(36, '800', 42), textAlign: 'center', color: colors2024['neutral-title-1']},
  centred: {alignSelf: 'center'},
  failure: {padding: 0},
  stacked: {gap: 12},
  sideBySide: {flexDirection: 'row', gap: 12},
  half: {flex: 1},
}))
