/*
 * Draws one account as a row, either as plain display or as a radio option that can be pressed.
 * Both forms share one content function, which takes the highlight as its argument: the plain form
 * passes false, and the pressable form leaves it to `AccountCard`. A chosen row carries a tick, or
 * a spinner while the choice is still being carried out.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {AccountCard, AccountSummary, AddressItemSizes} from '@/features/accounts/AccountCard'
import {AddressItemShadowView} from '@/ui/accounts/AddressItemShadowView'
import {Spin} from '@/ui/components/Spin'
import {RcIconTickCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * The tick and the spinner share this size, so the row does not shift when one replaces the other.
 */
const MARK = {width: 16, height: 16}

interface AccountRowProps {
  account: Account
  /**
   * `isBusy` shows only together with this, so a list can pass the same busy flag to every row and
   * just the chosen one spins.
   */
  isChosen?: boolean
  /** The choice is not done yet. */
  isBusy?: boolean
  /** Without it the row only shows the account. */
  onPress?: () => void
  /** Stands at the right edge. */
  children?: ReactNode
}

export function AccountRow({account, isChosen = false, isBusy = false, onPress, children}: AccountRowProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const content = (isHighlighted: boolean) => (
    <View style={[styles.row, isHighlighted && styles.highlighted]}>
      <AccountSummary account={account} isHighlighted={isHighlighted}>
        {isChosen && (isBusy ? <Busy /> : <RcIconTickCC {...MARK} color={colors2024['green-default']} />)}
      </AccountSummary>
      {children}
    </View>
  )
  // Without a handler there is no radio role and no highlight, but `isChosen` would still draw its
  // mark.
  if (!onPress) return <AddressItemShadowView>{content(false)}</AddressItemShadowView>
  return (
    <AccountCard role="radio" aria-checked={isChosen} isMarked={isChosen} useLongPressing onPress={onPress}>
      {content}
    </AccountCard>
  )
}

/**
 * The spinner has no text of its own, so the label tells a screen reader what is going on.
 */
function Busy() {
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  return (
    <View role="progressbar" aria-label={t('global.loading')}>
      <Spin style={MARK} color={colors2024['brand-default']} />
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    // The border belongs to the height.
    minHeight: AddressItemSizes.itemH - 2,
    paddingHorizontal: 16,
    borderRadius: 15,
    backgroundColor: colors2024['neutral-bg-1'],
  },
  highlighted: {backgroundColor: colors2024['brand-light-1']},
}))
