import {skipToken, useQuery} from '@tanstack/react-query'
import {useState} from 'react'
import {openapi} from '@/core/foundation/api/openapi'
import {tokensMeantBy} from '@/core/foundation/tokens/tokensMeantBy'

/** The text of the search field, and the tokens found for it. Only a submit searches, and an edit ends the search. */
export function useSearchTokens() {
  const [searchState, setText] = useState('')
  const [isSubmitted, setIsSubmitted] = useState(false)
  // Each submit is a question of its own, so the answer to an earlier one never shows.
  const [round, setRound] = useState(0)
  const {data = [], status} = useQuery({
    queryKey: ['searchTokens', searchState, round],
    queryFn: isSubmitted ? () => findTokens(searchState) : skipToken,
  })

  return {
    searchState,
    setSearchState(text: string) {
      if (text === searchState) return
      setText(text)
      setIsSubmitted(false)
    },
    handleSearch() {
      if (!searchState) return
      setRound(round + 1)
      setIsSubmitted(true)
    },
    search: isSubmitted ? {status, resultTokens: data} : undefined,
  }
}

async function findTokens(q: string) {
  const tokens = await openapi.searchTokensV2({q})
  if (!Array.isArray(tokens)) throw new Error('The answer to a search is not a list')
  return tokensMeantBy(q, tokens)
}
