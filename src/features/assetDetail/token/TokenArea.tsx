/*
 * Shows one card for each address that holds the token, and below the cards whatever the state of
 * the list calls for. A press on a card opens the home screen of that address. The cards don't
 * depend on the status, so amounts already loaded stay visible during a reload or after a failure.
 */
import {useTranslation} from 'react-i18next'
import type {ListStatus} from '@/core/accounts/list/loadedListAtom'
import type {TokenHolding} from '@/core/assetDetail/holders'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {DetailCard, DetailSection} from '@/features/tokens/DetailSection'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Skeleton} from '@/ui/components/Skeleton'
import {useHolderName} from '../parts/HolderLine'
import {AMOUNT_CARD_HEIGHT, AmountCard} from './AmountCard'
import {RuledNote} from './RuledNote'

interface TokenAreaProps {
  symbol: string
  amountList: readonly TokenHolding[]
  status: ListStatus
  onRetry: () => unknown
}

/** How much of the token each address holds. */
export function TokenArea({symbol, amountList, status, onRetry}: TokenAreaProps) {
  const {t} = useTranslation()
  // The skeleton and the "no balance" note need an empty list as well as their status: with 2
  // holdings and 'pending', just the 2 cards show. A failure is reported either way, below any
  // cards.
  const isEmpty = !amountList.length
  return (
    <DetailSection title={t('page.tokenDetail.Mybalance')}>
      {amountList.map(holding => (
        <HoldingCard key={holding.account.address} {...holding} symbol={symbol} />
      ))}
      {status === 'error' && <LoadFailure onRetry={onRetry} />}
      {isEmpty && status === 'pending' && <Skeleton width="100%" height={AMOUNT_CARD_HEIGHT} borderRadius={16} />}
      {isEmpty && status === 'success' && (
        <DetailCard>
          <RuledNote text={t('page.tokenDetail.noBalance')} />
        </DetailCard>
      )}
    </DetailSection>
  )
}

/**
 * This is a component of its own because the name comes from a hook, and hooks can't be called
 * inside the `map` of TokenArea.
 */
function HoldingCard({account, amount, symbol}: TokenHolding & {symbol: string}) {
  const name = useHolderName(account)
  return (
    <AmountCard
      picture={<WalletIcon type={account.type} address={account.address} width={46} height={46} borderRadius={14} />}
      name={name}
      amount={amount}
      symbol={symbol}
      onPress={() => navigate(RootNames.SingleAddressStack, {screen: RootNames.SingleAddressHome, params: {account}})}
    />
  )
}
