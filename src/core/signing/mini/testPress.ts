import {waitFor} from '@testing-library/react'
import {getDefaultStore} from 'jotai'
import {miniApprovalAtom} from './miniRequest'

/** For tests of a form: its button does so at the press, once the form has told the cost of what it has prepared. */
export async function agreeToCost() {
  const store = getDefaultStore()
  const request = await waitFor(() => {
    const prepared = store.get(miniApprovalAtom)
    if (!prepared) throw new Error('nothing is prepared')
    return prepared
  })
  store.set(request.wish, wish => ({...wish, requestId: request.id}))
}
