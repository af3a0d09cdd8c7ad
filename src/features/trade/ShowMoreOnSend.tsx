import {useState} from 'react'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {SendShowMore} from './SendShowMore'

interface ShowMoreOnSendProps {
  chainServeId: ChainServerId
  canSubmit: boolean
  canDirectSign: boolean
}

/** The gas panel under the amount. It is there while the form can be sent, and comes back folded. */
export function ShowMoreOnSend({chainServeId, canSubmit, canDirectSign}: ShowMoreOnSendProps) {
  const [open, setOpen] = useState(false)
  if (open && !canSubmit) setOpen(false)
  if (!canSubmit) return null
  return <SendShowMore {...{open, setOpen, chainServeId}} supportDirectSign={canDirectSign} loading={false} />
}
