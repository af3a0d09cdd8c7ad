import {useAtomValue} from 'jotai'
import {useEffect} from 'react'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {EVENT_ROUTE_CHANGE, eventBus} from '@/core/foundation/events/eventBus'
import {findDeviceKind} from '@/core/hardware/deviceKinds'
import {
  abandonMiniApproval,
  type MiniApprovalRequest,
  miniApprovalAtom,
  miniProgressAtom,
} from '@/core/signing/mini/miniRequest'
import {t} from '@/i18n'
import {MiniApproval} from './mini/MiniApproval'
import {MiniDirectSubmitApproval} from './mini/MiniDirectSubmitApproval'
import {MiniWaiting} from './mini/MiniWaiting'

/** Reviews and signs the app's own transactions: in a small sheet, or unseen behind their form. */
export function GlobalMiniApproval() {
  const request = useAtomValue(miniApprovalAtom)
  useEffect(() => {
    eventBus.on(EVENT_ROUTE_CHANGE, abandonMiniApproval)
    return () => void eventBus.off(EVENT_ROUTE_CHANGE, abandonMiniApproval)
  }, [])
  return request?.txs.length ? <Review key={request.id} request={request} /> : null
}

function Review({request}: {request: MiniApprovalRequest}) {
  const {txs, task, directSubmit} = request
  const chain = useFindChain({id: Number(txs[0]?.chainId)})
  const {error} = useAtomValue(miniProgressAtom)
  useEffect(() => {
    if (!chain) task?.cancel(new Error(t('page.signTx.unknownChain')))
  }, [chain, task])

  if (!chain) return null
  const Face = directSubmit ? MiniDirectSubmitApproval : MiniApproval
  return (
    <>
      <Face request={request} chain={chain} />
      {task && error && (
        <MiniWaiting task={task} error={error} ga={request.ga} device={findDeviceKind(request.account.type)} />
      )}
    </>
  )
}
