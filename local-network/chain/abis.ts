import {parseAbi} from 'viem'

/** The functions that the sample dapps call and the remote API explains, where no library describes them. */
export const exchangeAbi = parseAbi([
  'function tokensFor(uint256 coins) view returns (uint256)',
  'function coinsFor(uint256 tokens) view returns (uint256)',
  'function buyTokens(uint256 minimum) payable returns (uint256)',
  'function sellTokens(uint256 amount, uint256 minimum) returns (uint256)',
])

export const wrappedCoinAbi = parseAbi(['function deposit() payable', 'function withdraw(uint256 amount)'])

export const playTokenAbi = parseAbi([
  'function nonces(address owner) view returns (uint256)',
  'function multicall(bytes[] calls) returns (bytes[])',
])

export const permit2Abi = parseAbi([
  'struct TokenSpenderPair { address token; address spender; }',
  'function allowance(address owner, address token, address spender) view returns (uint160, uint48, uint48)',
  'function approve(address token, address spender, uint160 amount, uint48 expiration)',
  'function lockdown(TokenSpenderPair[] approvals)',
  'struct PermitDetails { address token; uint160 amount; uint48 expiration; uint48 nonce; }',
  'struct PermitSingle { PermitDetails details; address spender; uint256 sigDeadline; }',
  'struct PermitBatch { PermitDetails[] details; address spender; uint256 sigDeadline; }',
  'function permit(address owner, PermitSingle single, bytes signature)',
  'function permit(address owner, PermitBatch batch, bytes signature)',
  'function transferFrom(address from, address to, uint160 amount, address token)',
  'event Approval(address indexed owner, address indexed token, address indexed spender, uint160 amount, uint48 expiration)',
  'event Permit(address indexed owner, address indexed token, address indexed spender, uint160 amount, uint48 expiration, uint48 nonce)',
])

export const guestbookAbi = parseAbi(['function greet(string greeting)'])

export const drainerAbi = parseAbi(['function claimReward() payable'])
