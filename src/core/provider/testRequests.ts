import {numberToHex} from 'viem/utils'
import {vi} from 'vitest'
import {
  dappService,
  keyringService,
  notificationService,
  preferenceService,
  transactionHistoryService,
} from '@/core/container'
import {SimpleKeyring} from '@/core/keyring/kinds/SimpleKeyring'
import {OTHER_KEY, PRIVATE_KEY} from '@/core/keyring/testWallet'
import type {ApprovalTask} from './approval/ApprovalTask'
import {dappSendRequest} from './inApp/sendRequest'
import {getRecommendNonce} from './transaction/recommendNonce'
import type {SignTxApprovalResult} from './transaction/SignTxApprovalResult'

export const SITE = 'https://shop.example'

const account = (address: string) => ({address, type: 'Simple Key Pair', brandName: 'Simple Key Pair'})
export const alice = account('0xf39fd6e51aad88f6f4ce6ab8827279cfffb92266')
export const bob = account('0x70997970c51812dc3a010c7d01b50e0d17dc79c8')

/** The process's wallet, open, with two private keys. */
export async function openWallet() {
  await keyringService.boot('password')
  for (const key of [PRIVATE_KEY, OTHER_KEY]) await keyringService.addKeyring(new SimpleKeyring([key]))
  preferenceService.setCurrentAccount(alice)
}

export function connectSite(origin = SITE) {
  dappService.addDapp({origin, isConnected: true, chainId: 'ETH', currentAccount: alice})
}

/** As the page of a site asks. */
export function ask(method: string, params?: unknown, origin = SITE): Promise<unknown> {
  return dappSendRequest({data: {method, params}, session: {origin, name: 'Shop', icon: ''}})
}

/** Waits until a person sees the approval. */
export function approvalOf(component: string | undefined): Promise<ApprovalTask> {
  return vi.waitFor(() => {
    const task = notificationService.currentApproval
    if (!task || task.data.approvalComponent !== component) throw new Error(`${component} is not on screen`)
    return task
  })
}

/** Screens without an answer of their own resolve with an empty one. */
export async function approve(component: string | undefined, result: unknown = {}) {
  const task = await approvalOf(component)
  notificationService.resolveApproval(typeof result === 'function' ? result(task) : result)
  return task
}

export const payment = {from: alice.address, to: bob.address, value: '0x64'}

/** What the sign screen does: it reviews the transaction, then resolves with it. */
export async function review({signingTxId = '', data}: ApprovalTask, choice: Partial<SignTxApprovalResult> = {}) {
  const [transaction] = data.params?.data ?? []
  transactionHistoryService.updateSigningTx(signingTxId, {explain: {calcSuccess: true}})
  const requested = transaction as SignTxApprovalResult
  const nonce = await getRecommendNonce({from: alice.address, chainId: Number(requested.chainId)})
  const gasPrice = numberToHex(5n * 10n ** 9n)
  return {...requested, chainId: Number(requested.chainId), nonce, gas: '0x5208', gasPrice, signingTxId, ...choice}
}
