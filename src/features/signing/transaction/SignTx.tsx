import {useEffect, useEffectEvent, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {dappService} from '@/core/container'
import {findChain} from '@/core/foundation/chains/findChain'
import {isRecord} from '@/core/foundation/isRecord'
import {readTxParams} from '@/core/gas/normalizeTxParams'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import type {ApprovalTask} from '@/core/provider/approval/ApprovalTask'
import {USER_REJECTED, useApproval, useOwnApproval} from '@/core/signing/approval/useApproval'
import {approveTx} from '@/core/signing/transaction/approveTx'
import type {TxUnderApproval} from '@/core/signing/transaction/TxUnderApproval'
import {reportCreateTransaction} from '@/core/signing/transaction/txReports'
import type {ApprovalScreenProps} from '../ApprovalScreenProps'
import {usePrepareSigner} from '../frame/usePrepareSigner'
import {Refusal} from '../refusal/refusals'
import {SignSafeTx} from '../safe/SignSafeTx'
import {EIP7702Warning} from './EIP7702Warning'
import {SignMainnetTx} from './SignMainnetTx'
import {SignTestnetTx} from './SignTestnetTx'
import type {TxAnswers} from './TxScreenProps'

/** The approval of a transaction. */
export function SignTx(props: ApprovalScreenProps) {
  const {t} = useTranslation()
  const approval = useOwnApproval()
  const [tx] = useState(() => readRequest(props, approval))
  if (!tx) return <Refusal reason={t('page.signTx.unknownChain')} />
  return tx.request.authorizationList ? <EIP7702Warning /> : <TxApproval tx={tx} />
}

/** Nothing when the wallet does not know the chain. */
function readRequest(props: ApprovalScreenProps, {id, signingTxId}: ApprovalTask): TxUnderApproval | undefined {
  const {params, origin, account} = props
  const transaction = params.data?.[0]
  const chain = isRecord(transaction) && findChain({id: Number(transaction.chainId)})
  if (!chain || !account) return undefined
  return {approvalId: id, signingTxId, request: readTxParams(transaction), chain, account, origin, $ctx: params.$ctx}
}

function TxApproval({tx}: {tx: TxUnderApproval}) {
  const [getApproval, resolveApproval, rejectApproval] = useApproval()
  const prepareSigner = usePrepareSigner(tx.account)
  const reportOpening = useEffectEvent(() => reportCreateTransaction(tx))
  useEffect(() => reportOpening(), [])

  const answers: TxAnswers = {
    async onSubmit(review, delivery) {
      if ((await prepareSigner()) && (await getApproval())) await resolveApproval(approveTx(tx, review, delivery))
    },
    onCancel: () => void rejectApproval(USER_REJECTED),
  }
  const OnIntegratedChain = tx.account.type === KEYRING_TYPE.GnosisKeyring ? SignSafeTx : SignMainnetTx
  const Screen = tx.chain.isTestnet ? SignTestnetTx : OnIntegratedChain
  return <Screen tx={tx} originLogo={dappService.getDapp(tx.origin)?.icon} {...answers} />
}
