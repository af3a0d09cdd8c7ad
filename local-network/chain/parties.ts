import type {Address} from 'viem'

/** Contracts without a constructor, by name. Their code is placed at the same address on every chain. */
export const PLACED = {
  Permit2: '0x000000000022d473030f116ddee9f6b43ac78ba3',
  Guestbook: '0x6e57b00c00000000000000000000000000000001',
  Drainer: '0xbad0000000000000000000000000000000000002',
  // Wallets trust these three addresses as the routers of 1inch, KyberSwap and 0x.
  OneInchRouter: '0x111111125421ca6dc452d289314280a0f8842a65',
  KyberRouter: '0x6131b5fae19ea4f9d964eac0408e4408b66337b5',
  OpaqueRouter: '0x0000000000001ff3684f28c67538d4d072c22734',
  FerryBridge: '0xb21d6e0000000000000000000000000000000001',
  ExpressBridge: '0xb21d6e0000000000000000000000000000000002',
} as const satisfies Record<string, Address>

/** What the name look-up knows. Nobody holds the keys of these addresses. */
export const NAMES: Readonly<Record<string, Address>> = {
  'alice.eth': '0xa11ce00000000000000000000000000000000001',
  'bob.eth': '0xb0b0000000000000000000000000000000000002',
  'pay.alice.eth': '0xa11ce00000000000000000000000000000000003',
}

/** Plain addresses of which the remote API knows more than a chain could tell. Nobody holds their keys. */
export const PARTIES = {
  exchangeDeposit: '0xce00000000000000000000000000000000000001',
  /** Belongs to the same exchange, but takes no deposits. */
  exchangeWallet: '0xce00000000000000000000000000000000000002',
  scammer: '0xbad0000000000000000000000000000000000001',
  blocked: '0xb10c000000000000000000000000000000000001',
} as const satisfies Record<string, Address>
