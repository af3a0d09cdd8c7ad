import {useQuery} from '@tanstack/react-query'
import {BigNumber} from 'bignumber.js'
import {createElement, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {isSameAccount} from '@/core/accounts/accountUtils'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import type {Chain} from '@/core/foundation/chains/Chain'
import {nameBeside} from '@/core/foundation/format/address'
import {formatTokenAmount} from '@/core/foundation/format/amounts'
import {getNativeTokenBalance} from '@/core/gas/senderOnChain'
import {executorsFor} from '@/core/safe/owners'
import {AddressViewer} from '@/features/accounts/AddressViewer'
import {ChoiceRow} from '@/ui/classic/ChoiceRow'
import {Text} from '@/ui/components/Text'
import {RcIconEmptyCC} from '@/ui/icons/commonIcons'
import {getWalletIcon} from '@/ui/icons/walletIcons'
import {ChoiceSheet} from '@/ui/sheets/ChoiceSheet'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

interface AccountSelectPopupProps {
  visible: boolean
  owners: readonly string[]
  chain: Chain
  isLoading: boolean
  onChange: (account: Account) => void
  onCancel: () => void
}

/** Asks which account executes a confirmed transaction, and so pays its gas. */
export function AccountSelectPopup({visible, owners, chain, isLoading, onChange, onCancel}: AccountSelectPopupProps) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  const candidates = executorsFor(owners, useAccounts().accounts)
  const [selected, setSelected] = useState<Account>()
  return (
    <ChoiceSheet
      visible={visible}
      height={640}
      title={t('page.safeQueue.accountSelectTitle')}
      cancelText={t('component.AccountSelectDrawer.btn.cancel')}
      confirmText={t('component.AccountSelectDrawer.btn.proceed')}
      disabled={!selected}
      loading={isLoading}
      onCancel={onCancel}
      onConfirm={() => selected && onChange(selected)}
    >
      {candidates.map(account => (
        <AccountSelectItem
          key={`${account.address} ${account.brandName}`}
          account={account}
          chain={chain}
          checked={isSameAccount(account, selected)}
          onSelect={setSelected}
        />
      ))}
      {!candidates.length && (
        <View style={styles.empty}>
          <RcIconEmptyCC width={32} height={32} color={colors['neutral-body']} />
          <Text style={styles.note}>{t('page.safeQueue.noExecutor')}</Text>
        </View>
      )}
    </ChoiceSheet>
  )
}

interface AccountSelectItemProps {
  account: Account
  chain: Chain
  checked: boolean
  onSelect: (account: Account) => void
}

function AccountSelectItem({account, chain, checked, onSelect}: AccountSelectItemProps) {
  const {styles, isLight} = useThemeStyles(getStyles)
  const {address, brandName, aliasName} = account
  // Read once, when the row is first chosen.
  const {data: wei} = useQuery({
    queryKey: ['executor-balance', address, chain.id],
    queryFn: () => getNativeTokenBalance({address, chainId: chain.id, account}),
    enabled: checked,
    staleTime: Number.POSITIVE_INFINITY,
  })
  return (
    <ChoiceRow checked={checked} onPress={() => onSelect(account)}>
      <View aria-hidden>{createElement(getWalletIcon(brandName, !isLight), {width: 24, height: 24})}</View>
      <View style={styles.names}>
        <Text numberOfLines={1} style={styles.alias}>
          {aliasName}
        </Text>
        {nameBeside(address, aliasName) && (
          <AddressViewer address={address} showArrow={false} disabledPress addressStyle={styles.note} />
        )}
      </View>
      {wei !== undefined && (
        <Text style={styles.note}>
          {formatTokenAmount(new BigNumber(wei).shiftedBy(-18).toFixed())} {chain.nativeTokenSymbol || 'ETH'}
        </Text>
      )}
    </ChoiceRow>
  )
}

const getStyles = createGetStyles(colors => ({
  empty: {alignItems: 'center', gap: 12, paddingTop: 120},
  names: {flex: 1, minWidth: 0, gap: 2},
  alias: {...roundedFont(15, '500', 20), color: colors['neutral-title-1']},
  note: {...roundedFont(13, '400', 18), color: colors['neutral-body']},
}))
