import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {findChain} from '@/core/foundation/chains/findChain'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {t} from '@/i18n'
import type {TabType, TradingToken} from './TradingToken'

export function openTradingDetail(tradingTokenItem: TradingToken, showTabType: TabType = 'tokenInfo') {
  naviPush(RootNames.StackTransaction, {
    screen: RootNames.CopyTradingTokenDetail,
    params: {tradingTokenItem, showTabType},
  })
}

/** Opens the swap between the token and its chain's coin. On an unknown chain its id could name any other token. */
export function openCopyTrade({chain, id}: Pick<TokenItem, 'chain' | 'id'>, type: 'Buy' | 'Sell') {
  const chainEnum = findChain({serverId: chain})?.enum
  if (!chainEnum) throw new Error(t('page.tokenDetail.notSupportedOnChain'))
  naviPush(RootNames.StackTransaction, {
    screen: RootNames.MultiSwap,
    params: {chainEnum, tokenId: id, type, isFromCopyTrading: true},
  })
}
