import {skipToken, useQuery} from '@tanstack/react-query'
import {useRef, useState} from 'react'
import type {GasLevel} from '@/core/foundation/api/records/transactions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {MINIMUM_GAS_LIMIT} from '@/core/foundation/config/gasConstants'
import {checkIfTokenBalanceEnough} from '@/core/foundation/tokens/checkIfTokenBalanceEnough'
import {t} from '@/i18n'
import {estimateSendGas, fetchGasList, type Parties} from './transferGas'

/** The question that Max asks for a chain's own coin: at which level gas is kept back. Prices are read for each. */
export function useReserveChoice(
  parties: Parties | undefined,
  coin: TokenItem | undefined,
  onChosen: (level: GasLevel) => void,
) {
  const subject = [parties?.account.address, parties?.chain.id, parties?.to, coin?.id].join()
  const [question, setQuestion] = useState<{subject: string; round: number; isOpen: boolean}>()
  const [chosen, setChosen] = useState<{subject: string; level: string}>()
  // The sheet answers a second time when it has closed, and may then call the handler of an earlier draw.
  const awaitsAnswer = useRef(false)
  if (question && question.subject !== subject) setQuestion(undefined)

  const {data, ...market} = useQuery({
    queryKey: ['reserveLevels', subject, question?.round],
    queryFn: parties && question ? () => readMarket(parties) : skipToken,
    staleTime: Number.POSITIVE_INFINITY,
  })

  function ask() {
    awaitsAnswer.current = true
    setQuestion({subject, round: (question?.round ?? 0) + 1, isOpen: true})
  }

  function answer(level: GasLevel | null) {
    if (!awaitsAnswer.current) return
    awaitsAnswer.current = false
    setQuestion(asked => asked && {...asked, isOpen: false})
    if (!level) return
    setChosen({subject, level: level.level})
    onChosen(level)
  }

  /** The person has gone on without it. Prices that come late must not open a sheet that replaces the amount. */
  function withdraw() {
    awaitsAnswer.current = false
    setQuestion(undefined)
  }

  const affordable = coin && data && affordableLevel(coin, data.gasList, data.limit)
  return {
    isOpen: Boolean(question?.isOpen && data),
    isLoading: market.isLoading,
    /** Given while the prices could not be read. */
    retry: market.isError ? market.refetch : undefined,
    gasList: data?.gasList,
    limit: data?.limit,
    selectedLevel: chosen?.subject === subject ? chosen.level : affordable?.level,
    ask,
    answer,
    withdraw,
  }
}

async function readMarket(parties: Parties) {
  const [gasList, gas] = await Promise.all([fetchGasList(parties), estimateSendGas(parties)])
  if (!gasList?.length) throw new Error(t('page.signTx.noGasPrices'))
  return {gasList, limit: Math.max(gas, MINIMUM_GAS_LIMIT)}
}

function affordableLevel(coin: TokenItem, gasList: readonly GasLevel[], gasLimit: number) {
  const levels = checkIfTokenBalanceEnough(coin, {gasList, gasLimit})
  if (levels.normalLevel && levels.isNormalEnough) return levels.normalLevel
  return levels.slowLevel && levels.isSlowEnough ? levels.slowLevel : levels.customLevel
}
