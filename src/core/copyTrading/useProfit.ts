/** The profit that the feed, the earnings sheet and a token's detail share. */

import {atom, getDefaultStore, useAtomValue} from 'jotai'
import {useEffect, useRef, useState} from 'react'
import {CopyTradingBuyItemEntity, type CopyTradingItem} from '@/core/database/entities/CopyTradingBuyItemEntity'
import {useAppOrmSyncEvents} from '@/core/database/useAppOrmSyncEvents'
import {openapi} from '@/core/foundation/api/openapi'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {oneAtATime} from '@/core/foundation/oneAtATime'
import {reportError} from '@/platform/crashReports'
import {type Prices, profitDataOf} from './profit'
import {tokenKey} from './TradingToken'

/** Only the largest holdings get a fresh price. */
const PRICED_ITEMS = 10
const WRITES_PAUSE_MS = 1000

const store = getDefaultStore()
const heldAtom = atom<readonly CopyTradingItem[] | undefined>(undefined)
const pricesAtom = atom<Prices>({})
const profitDataAtom = atom(get => {
  const held = get(heldAtom)
  return held && profitDataOf(held, get(pricesAtom))
})

/** Nothing until the feed has read it. */
export function useProfitData() {
  return useAtomValue(profitDataAtom)
}

/** A missing or zero price leaves the last one. */
export function updateSingleTokenPrice(token: Pick<TokenItem, 'id' | 'chain'>, price: number | undefined) {
  if (price) store.set(pricesAtom, prices => ({...prices, [tokenKey(token)]: price}))
}

/**
 * For the feed: keeps the profit current, whenever the screen comes to the front and when cached balances change.
 * It gives nothing until a read of its own has succeeded: what an earlier visit has left may be out of date.
 */
export function useProfit(isInFront: boolean) {
  const rereadTimer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const [showProfitBar, setShowProfitBar] = useState(false)
  const profitData = useProfitData()

  useEffect(() => {
    if (isInFront) getProfit().then(() => setShowProfitBar(true), reportError)
  }, [isInFront])

  useAppOrmSyncEvents({
    taskFor: ['token'],
    onRemoteDataUpserted({success}) {
      if (!success) return
      clearTimeout(rereadTimer.current)
      rereadTimer.current = setTimeout(() => readHeld().catch(reportError), WRITES_PAUSE_MS)
    },
  })

  useEffect(
    () => () => {
      clearTimeout(rereadTimer.current)
      store.set(pricesAtom, {})
    },
    [],
  )
  return showProfitBar ? profitData : undefined
}

async function getProfit() {
  await readHeld()
  void CopyTradingBuyItemEntity.deleteExpiredBuyItem()
  void refreshPrices()
}

async function readHeld() {
  store.set(heldAtom, await CopyTradingBuyItemEntity.queryCopyTradingItems())
}

/** Rounds take turns, so that an older answer never replaces a newer one. A failed request leaves the last price. */
const refreshPrices = oneAtATime(async () => {
  const items = store.get(profitDataAtom)?.itemData.slice(0, PRICED_ITEMS) ?? []
  await Promise.allSettled(
    items.map(async item => {
      const {price} = await openapi.getToken(item.owner_addr, item.chain, item.id)
      updateSingleTokenPrice(item, price)
    }),
  )
})
