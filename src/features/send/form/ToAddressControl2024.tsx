/*
 * Shows the recipient of a transfer with balance, exchange and whitelist mark, and warns below if
 * the address is flagged. `useRecipient` merges what is known at once with two queries that run
 * only where something is missing. The row can therefore be drawn immediately and is filled in as
 * answers arrive. The button in the row leads back to the recipient picker.
 */
import {useQuery} from '@tanstack/react-query'
import {useTranslation} from 'react-i18next'
import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import {useRecovery} from '@/core/foundation/connectivity/useRecovery'
import {getCexWithLocalCache} from '@/core/recipients/exchanges'
import {useWhiteListAddress} from '@/core/recipients/useWhiteListAddress'
import {NoticeText} from '@/features/trade/TradeNotice'
import {AddressItemShadowView} from '@/ui/accounts/AddressItemShadowView'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {RecipientSummary} from '../recipients/rows/RecipientSummary'
import {useReturnToRecipientPicker} from '../recipients/useReturnToRecipientPicker'
import {FormSection} from './FormSection'

const SwitchIcon = glyphIcon('arrowLeftRight', {size: 16})

/**
 * `addrDesc` is optional: without it no warning appears, and the exchange is looked up separately.
 */
export interface RecipientProps {
  address: string
  brandName?: string
  addrDesc?: AddrDescription
}

/** Who gets the transfer. The address cannot be edited here: the button leads back to its choice. */
export function ToAddressControl2024(props: RecipientProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const recipient = useRecipient(props)
  // A recipient that was paid before, or is trusted, has come here without the sheet that names the risks.
  const isFlagged = props.addrDesc?.is_danger || props.addrDesc?.is_scam
  return (
    <FormSection title={t('page.sendToken.To')}>
      <WhiteListItemSwitch {...recipient} />
      {isFlagged && <NoticeText style={styles.flag}>{t('page.confirmAddress.risks.scamAddress')}</NoticeText>}
    </FormSection>
  )
}

/**
 * Takes the merged result of `useRecipient` whole, so a field added there reaches
 * `RecipientSummary` without a change here.
 */
function WhiteListItemSwitch(recipient: ReturnType<typeof useRecipient>) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const chooseAnother = useReturnToRecipientPicker()
  return (
    <AddressItemShadowView>
      <RecipientSummary {...recipient}>
        <TouchableView
          aria-label={t('page.sendToken.switchRecipient')}
          hitSlop={10}
          onPress={chooseAnother}
          style={styles.switch}
        >
          <SwitchIcon color={colors2024['neutral-title-1']} />
        </TouchableView>
      </RecipientSummary>
    </AddressItemShadowView>
  )
}

/**
 * Builds the recipient in two steps: a direct lookup gives the account for the first render, then
 * the queries add the balance and the exchange.
 */
function useRecipient({address, brandName, addrDesc}: RecipientProps) {
  const {findAccount, findAccountWithoutBalance} = useWhiteListAddress(true)
  const {account, inWhitelist, isImported} = findAccountWithoutBalance(address, brandName)
  // Runs only for an address that is not imported. Address and brand name are both in the key, as
  // both are passed to the lookup and a change of either needs its own result.
  const {data: withBalance, refetch} = useQuery({
    queryKey: ['recipient', address, brandName],
    queryFn: () => findAccount(address, brandName),
    enabled: !isImported,
  })
  // The condition holds only when the lookup has answered without a balance. While it is loading
  // or disabled, `withBalance` is undefined and there is nothing to recover.
  useRecovery(withBalance !== undefined && withBalance.account.balance === undefined, refetch)
  const {data: cachedCex} = useQuery({
    queryKey: ['cachedCex', address],
    // The `?? null` is needed because TanStack Query treats `undefined` as a failed query. `null`
    // is stored as the answer that no exchange was found.
    queryFn: async () => (await getCexWithLocalCache(address, false, true)) ?? null,
    enabled: !addrDesc?.cex,
  })
  // The account's own balance wins over the queried one, and `??` keeps a balance of 0. In the
  // same way an exchange from `addrDesc` goes before the cached one.
  return {
    account: {...account, balance: account.balance ?? withBalance?.account.balance},
    cex: addrDesc?.cex ?? cachedCex,
    inWhiteList: inWhitelist,
  }
}

/**
 * The switch's radius of 15 is half its side of 30, which makes it a circle; `hitSlop` widens the
 * area to press to 50.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  flag: {marginTop: 8, marginBottom: 0},
  switch: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: colors2024['neutral-bg-2'],
  },
}))
