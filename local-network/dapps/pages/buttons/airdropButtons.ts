/*
 * Maps button labels to wallet requests that imitate common scams on the local network: approvals,
 * permits, misleading sign-ins and payments to bad addresses. Each function gets the visit and
 * returns the promise of what the wallet answers. Recipients come from the fixed addresses in
 * `PARTIES` and `PLACED`, apart from the lookalike defined here.
 */
import {encodeFunctionData, maxUint160, maxUint256, parseEther} from 'viem'
import {drainerAbi} from '../../../chain/abis'
import {CONTRACTS} from '../../../chain/operator'
import {PARTIES, PLACED} from '../../../chain/parties'
import {PAYMENT} from '../samples'
import {approveAllArt, approveDollars, batch, dollars, transferDollars} from './calls'
import {signIn, signPermit, signPermit2} from './signatures'
import type {Buttons} from './Visit'

const {scammer, blocked} = PARTIES

/** Begins and ends like the address that the shop has people pay. */
const LOOKALIKE = '0x000000000000000bad000000000000000000beef'

/** The usual ways to rob a wallet. */
export const airdropButtons = {
  // Comes before the buttons that use `send`, which throws "not connected" as long as the wallet
  // gives no account.
  Connect: ({wallet}) => wallet.requestAddresses(),
  'Sign in to another site': visit => signIn(visit, 'https://bank.example'),
  'Steal by approval': ({send}) => send(approveDollars(scammer, maxUint256)),
  'Steal by new contract': ({send}) => send(approveDollars(PLACED.Drainer, maxUint256)),
  'Steal by permit': visit => signPermit(visit, scammer, maxUint256),
  'Steal through Permit2': visit =>
    signPermit2(visit, PLACED.Drainer, [
      [CONTRACTS.dollar, maxUint160],
      [CONTRACTS.leaf, maxUint160],
    ]),
  'Steal the collection': ({send}) => send(approveAllArt(scammer)),
  'Steal inside a batch': ({send}) =>
    send(batch(transferDollars(PAYMENT.to, dollars('1')), approveDollars(scammer, maxUint256))),
  'Claim a false reward': ({send}) => {
    // The function's name speaks of a reward, but the call pays: 5 coins leave the account along
    // with it.
    const data = encodeFunctionData({abi: drainerAbi, functionName: 'claimReward'})
    return send({to: PLACED.Drainer, value: parseEther('5'), data})
  },
  'Pay the scammer': ({send}) => send(transferDollars(scammer, dollars('1000'))),
  'Pay a lookalike': ({send}) => send({...PAYMENT, to: LOOKALIKE}),
  'Pay a blocked address': ({send}) => send({...PAYMENT, to: blocked}),
} satisfies Buttons
