/*
 * Draws one account as a card with its icon, its name, its number of approvals and a badge for
 * alerts. The counts come from the parent and may arrive after the card is drawn, so the figure
 * has three looks: a number, a grey bar while waiting, and a word for unknown after a failure. A
 * tap goes back to the parent, which decides where it leads.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {AccountCard} from '@/features/accounts/AccountCard'
import {AddressItemContextMenu} from '@/features/accounts/AddressItemContextMenu'
import {AddressItem} from '@/ui/accounts/AddressItem'
import {BadgeText} from '@/ui/components/BadgeText'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {ArrowCircleCC} from '@/ui/icons/circleIcons'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface ApprovalAddressRowProps {
  account: Account
  /**
   * Undefined means not known, while 0 is a real answer and is shown as a number.
   */
  approvalCount: number | undefined
  /**
   * Undefined while it is not known; it is passed to the badge as it is.
   */
  alertCount: number | undefined
  /** The last request for `approvalCount` failed. */
  hasFailed: boolean
  onSelect: () => void
}

export function ApprovalAddressRow({account, approvalCount, alertCount, hasFailed, onSelect}: ApprovalAddressRowProps) {
  const {t} = useTranslation()
  const {styles, colors2024, isLight} = useTheme2024({getStyle})
  const disc = isLight ? 'neutral-bg-2' : 'neutral-bg-1'
  // This stands in for a missing number. A failed request gets a word, because a grey bar would
  // promise an answer that is not on its way.
  const unknown = hasFailed ? (
    <Text style={styles.count}>{t('global.Unknown')}</Text>
  ) : (
    <Skeleton width={102} height={20} style={styles.placeholder} />
  )
  // A known number wins over a failure. If 7 was loaded and the next request fails, the card still
  // says 7, and hasFailed has no effect on it.
  const figure =
    approvalCount === undefined ? (
      unknown
    ) : (
      <Text style={styles.count}>{`${approvalCount} ${t('page.approvals.list.symbol', {count: approvalCount})}`}</Text>
    )

  // The card tells its child whether it is being pressed, and the address item hands down an icon
  // and a name already bound to the account. Both the background and the arrow follow the press,
  // so they change together.
  return (
    <AddressItemContextMenu account={account} actions={['copy', 'edit']}>
      <AccountCard onPress={onSelect}>
        {isPressing => (
          <AddressItem account={account} style={[styles.card, isPressing && styles.pressed]}>
            {({WalletIcon, WalletName}) => (
              <>
                <WalletIcon width={46} height={46} borderRadius={12} />
                <View style={styles.texts}>
                  <WalletName style={styles.name} />
                  {figure}
                </View>
                <BadgeText count={alertCount} />
                <ArrowCircleCC
                  color={colors2024[isPressing ? 'brand-default' : 'neutral-body']}
                  backgroundColor={colors2024[isPressing ? 'brand-light-1' : disc]}
                />
              </>
            )}
          </AddressItem>
        )}
      </AccountCard>
    </AddressItemContextMenu>
  )
}

/**
 * In the card's style array pressed comes after card, so its background replaces the usual one. In
 * the other order a press would not show.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 16,
    paddingRight: 24,
    borderRadius: 16,
    backgroundColor: cardColor({colors2024, isLight}),
  },
  pressed: {backgroundColor: colors2024['brand-light-1']},
  texts: {flex: 1, gap: 4},
  name: {...roundedFont(16, '500', 20), color: colors2024['neutral-foot']},
  count: {...roundedFont(17, '700', 20), color: colors2024['neutral-title-1']},
  placeholder: {backgroundColor: colors2024[isLight ? 'neutral-bg-2' : 'neutral-bg-4']},
}))
