/*
 * Maps section and button names to ready JSON-RPC requests. Signing requests and the plain
 * transfer use the connected address, while the imported transactions keep the fixed sender they
 * were built with.
 */
import {stringToHex} from 'viem'
import type {RequestData} from '@/core/provider/ProviderRequest'
import {SAMPLE_ORDER} from './sampleOrder'
import {C} from './sampleParties'
import * as samples from './sampleTransactions'

const GREETING = [
  {type: 'string', name: 'Message', value: 'Hi, Alice!'},
  {type: 'uint32', name: 'A number', value: '1337'},
]

/**
 * The transaction goes in a one-element array, as `eth_sendTransaction` expects.
 */
const send = (transaction: object) => ({method: 'eth_sendTransaction', params: [transaction]})

/** The requests by section and button, for the address that is connected. */
export function sampleRequests(connected: string | undefined): Record<string, Record<string, RequestData>> {
  // In decimal: a limit of 20,520 gas, at most 10 gwei per gas, of which at most 1 gwei is the
  // tip. Mind the parameter order below: `personal_sign` and the untyped-version call take the
  // address second, whereas `eth_signTypedData_v4` takes it first.
  const fees = {gasLimit: '0x5028', maxFeePerGas: '0x2540be400', maxPriorityFeePerGas: '0x3b9aca00'}
  return {
    'Personal Sign': {
      SIGN: {method: 'personal_sign', params: [stringToHex('A sample text for personal_sign'), connected, 'Sample']},
    },
    'Sign Typed Data': {
      SIGN: {method: 'eth_signTypedData', params: [GREETING, connected]},
      'SELL NFT': {method: 'eth_signTypedData_v4', params: [connected, JSON.stringify(SAMPLE_ORDER)]},
    },
    'Send Eth': {'Send EIP 1559 Transaction': send({from: connected, to: C, value: '0x0', ...fees})},
    Swap: {'Swap Transaction': send(samples.SWAP)},
    NFT: {
      'Approve NFT': send(samples.APPROVE_NFT),
      'Approve Collection': send(samples.APPROVE_COLLECTION),
      'Send NFT(前端测试账号)': send(samples.SEND_NFT),
    },
    'Cross Chain': {
      'Cross Token': send(samples.CROSS_TOKEN),
      'Cross Swap': send(samples.CROSS_SWAP),
      'Contract Call': send(samples.CONTRACT_CALL),
    },
  }
}
