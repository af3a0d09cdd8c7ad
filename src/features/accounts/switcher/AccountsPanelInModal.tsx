/*
 * Lists the accounts of one scene in a sheet, in one of two layouts. A scene that supports all
 * accounts at once gets an "all" entry in the header, the leading own accounts, and a folding
 * group with the rest. Any other scene gets the usual picker groups. The scene's state comes from
 * `useSceneAccountInfo`; choices go out through `onChoose` and `onChooseAll`, and closing the
 * sheet is left to the caller.
 */
import {useTranslation} from 'react-i18next'
import type {Account} from '@/core/accounts/Account'
import {isSameAccount} from '@/core/accounts/accountUtils'
import {AccountPannelSectionTitle} from '@/core/accounts/list/groupAccounts'
import {LEADING_ACCOUNTS} from '@/core/accounts/list/useAccountInfo'
import type {AccountSwitcherScene} from '@/core/accounts/scenes/sceneAccounts'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {getWalletAvator2024} from '@/ui/accounts/walletPictures'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {type AccountGroup, AccountList, usePickerGroups} from '../AccountList'
import {usePickerContentStyle} from '../list/PickerSheet'
import {SheetTitle} from '../SheetTitle'
import {AddressItemInPanel} from './AddressItemInPanel'
import {AllAddressIcon} from './AllAddressIcon'
import {UseAllAccountsItemInPanel} from './UseAllAccountsItemInPanel'

interface AccountsPanelProps {
  forScene: AccountSwitcherScene
  onChoose: (account: Account) => void
  onChooseAll: () => void
}

/** The accounts that a scene can act for. */
export function AccountsPanelInModal({forScene, onChoose, onChooseAll}: AccountsPanelProps) {
  const {t} = useTranslation()
  const scene = useSceneAccountInfo({forScene})
  const {myAddresses, isSceneSupportAllAccounts, isSceneUsingAllAccounts} = scene
  // While the scene uses all accounts no single row is marked, even though a current account may
  // still be set. That also keeps the folding group from unfolding by itself.
  const isCurrent = (account: Account) =>
    !isSceneUsingAllAccounts && isSameAccount(account, scene.finalSceneCurrentAccount)

  // Both layouts are prepared on every render, because hooks can't be called conditionally. The
  // scene's support for all accounts picks one of them below.
  const pickerGroups = usePickerGroups(scene)
  const moreWallets = useMoreWallets(scene, isCurrent)
  // Cut at the same constant as the first subgroup of `useMoreWallets`, so each own account lands
  // in exactly one of the two. Changing only one of the cuts would drop accounts or show them
  // twice.
  const leading = {key: AccountPannelSectionTitle.MyAddresses, accounts: myAddresses.slice(0, LEADING_ACCOUNTS)}
  return (
    <AccountList
      inSheet
      groups={isSceneSupportAllAccounts ? [leading, moreWallets] : pickerGroups}
      showsEnd={moreWallets.shouldUnfold}
      showsEndAfterFolding={!isSceneSupportAllAccounts}
      contentContainerStyle={usePickerContentStyle()}
      header={
        <>
          <SheetTitle>{t('global.Wallets')}</SheetTitle>
          {isSceneSupportAllAccounts && (
            <UseAllAccountsItemInPanel
              allAccounts={myAddresses}
              isSelected={isSceneUsingAllAccounts}
              onPress={onChooseAll}
            />
          )}
        </>
      }
      renderRow={(account, group) => (
        <AddressItemInPanel
          addressItemProps={{account}}
          isCurrent={isCurrent(account)}
          isHideToken={scene.isHideToken && group.key === leading.key}
          onPressAddress={onChoose}
        />
      )}
    />
  )
}

/** The accounts that "all" leaves out, behind one title. */
function useMoreWallets(
  {myAddresses, safeAddresses, watchAddresses}: ReturnType<typeof useSceneAccountInfo>,
  isCurrent: (account: Account) => boolean,
): AccountGroup {
  const {t} = useTranslation()
  const {isLight} = useTheme2024()
  // Each key also ends the translation key of its title, so renaming one changes which text is
  // looked up.
  const subgroups = (
    [
      ['notTop10Address', myAddresses.slice(LEADING_ACCOUNTS)],
      ['safeWallet', safeAddresses],
      ['watchOnlyWallet', watchAddresses],
    ] as const
  ).map(([key, accounts]) => ({key, accounts, title: t(`page.addressDetail.notMatterAddressDialog.${key}`)}))
  // Spans the three subgroups in their order, and serves both the avatars and the search for the
  // current account.
  const accounts = subgroups.flatMap(group => group.accounts)
  // Looks at the first three accounts only. One without a picture adds nothing and no fourth takes
  // its place, so a group of five may show just two.
  const avatars = accounts.slice(0, 3).flatMap(({type, address}) => getWalletAvator2024(type, isLight, address) ?? [])
  // The group has no accounts of its own; its rows come from the subgroups. With all three empty,
  // `useGroupRows` makes no row for it, not even the title. It starts folded unless the current
  // account is inside, which would otherwise be out of sight.
  return {
    key: 'moreWallets',
    accounts: [],
    subgroups,
    note: t('page.addressDetail.addressListScreen.notIncludedInTransactions'),
    title: t('page.addressDetail.addressListScreen.moreWallets'),
    titleAccessory: <AllAddressIcon imageSourceList={avatars} size={22} imageGap={16} />,
    isFoldable: true,
    shouldUnfold: accounts.some(isCurrent),
  }
}
