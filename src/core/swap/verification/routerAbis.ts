/**
 * The routers' functions that a quote's call data is read with. Every type counts towards a selector, so none may be
 * changed or left out. The fields that we read carry the same names everywhere.
 */

import {parseAbi} from 'viem/utils'

/**
 * Names do not enter a selector, only types and their order. Exchanging the names amount and
 * minReturnAmount, both uint256, would keep the selector and silently exchange the values read.
 * The reader returns the second argument as it is, so the struct itself has to carry the field
 * names of RouterSwap.
 */
export const oneInchAbi = parseAbi([
  'struct Description { address srcToken; address dstToken; address srcReceiver; address dstReceiver; uint256 amount; uint256 minReturnAmount; uint256 flags; }',
  'function swap(address executor, Description desc, bytes data)',
])

/**
 * The values are separate arguments here, and the reader takes the first four by position. No
 * argument names a receiver, so the reader puts in the zero address, which stands for the sender.
 */
export const zeroXAbi = parseAbi([
  'struct Transformation { uint32 deploymentNonce; bytes data; }',
  'function transformERC20(address srcToken, address dstToken, uint256 amount, uint256 minReturnAmount, Transformation[] transformations)',
])

/**
 * Shares its function name and first six struct fields with 1inch, but the further fields and the
 * list of calls give it another selector. With a single function in the ABI, the reader can take
 * the second argument without asking which function was called.
 */
export const openOceanAbi = parseAbi([
  'struct Description { address srcToken; address dstToken; address srcReceiver; address dstReceiver; uint256 amount; uint256 minReturnAmount; uint256 guaranteedAmount; uint256 flags; address referrer; bytes permit; }',
  'struct Call { uint256 target; uint256 gasLimit; uint256 value; bytes data; }',
  'function swap(address caller, Description desc, Call[] calls)',
])

/**
 * The description sits inside the execution struct for swap, but is the second argument of
 * swapSimpleMode, so the reader has to branch on the name. The four arrays before dstReceiver are
 * not read, yet they fix its place.
 */
export const kyberAbi = parseAbi([
  'struct Description { address srcToken; address dstToken; address[] srcReceivers; uint256[] srcAmounts; address[] feeReceivers; uint256[] feeAmounts; address dstReceiver; uint256 amount; uint256 minReturnAmount; uint256 flags; bytes permit; }',
  'struct Execution { address callTarget; address approveTarget; bytes targetData; Description desc; bytes clientData; }',
  'function swap(Execution execution)',
  'function swapSimpleMode(address caller, Description desc, bytes executorData, bytes clientData)',
])

/**
 * Only SimpleData names the token to receive. For the other two the reader takes dstToken from the
 * last hop, for megaSwap from the last hop of the first MegaPath. An empty path therefore gives no
 * result.
 */
export const paraSwapV5Abi = parseAbi([
  'struct Route { uint256 index; address targetExchange; uint256 percent; bytes payload; uint256 networkFee; }',
  'struct Adapter { address adapter; uint256 percent; uint256 networkFee; Route[] route; }',
  'struct Path { address dstToken; uint256 totalNetworkFee; Adapter[] adapters; }',
  'struct MegaPath { uint256 fromAmountPercent; Path[] path; }',
  'struct SimpleData { address srcToken; address dstToken; uint256 amount; uint256 minReturnAmount; uint256 expectedAmount; address[] callees; bytes exchangeData; uint256[] startIndexes; uint256[] values; address dstReceiver; address partner; uint256 feePercent; bytes permit; uint256 deadline; bytes16 uuid; }',
  'struct SellData { address srcToken; uint256 amount; uint256 minReturnAmount; uint256 expectedAmount; address dstReceiver; Path[] path; address partner; uint256 feePercent; bytes permit; uint256 deadline; bytes16 uuid; }',
  'struct MegaSellData { address srcToken; uint256 amount; uint256 minReturnAmount; uint256 expectedAmount; address dstReceiver; MegaPath[] megaPath; address partner; uint256 feePercent; bytes permit; uint256 deadline; bytes16 uuid; }',
  'function simpleSwap(SimpleData desc)',
  'function multiSwap(SellData desc)',
  'function megaSwap(MegaSellData desc)',
])

/**
 * Only swapExactAmountIn has an executor before desc; in the other four desc comes first. The
 * reader relies on this, so a function that places desc second needs a branch there too.
 */
export const paraSwapV6Abi = parseAbi([
  'struct GenericData { address srcToken; address dstToken; uint256 amount; uint256 minReturnAmount; uint256 quotedAmount; bytes32 metadata; address dstReceiver; }',
  'struct UniswapData { address srcToken; address dstToken; uint256 amount; uint256 minReturnAmount; uint256 quotedAmount; bytes32 metadata; address dstReceiver; bytes pools; }',
  'struct CurveV1Data { uint256 curveData; uint256 curveAssets; address srcToken; address dstToken; uint256 amount; uint256 minReturnAmount; uint256 quotedAmount; bytes32 metadata; address dstReceiver; }',
  'struct CurveV2Data { uint256 curveData; uint256 i; uint256 j; address poolAddress; address srcToken; address dstToken; uint256 amount; uint256 minReturnAmount; uint256 quotedAmount; bytes32 metadata; address dstReceiver; }',
  'function swapExactAmountIn(address executor, GenericData desc, uint256 partnerAndFee, bytes permit, bytes executorData)',
  'function swapExactAmountInOnUniswapV2(UniswapData desc, uint256 partnerAndFee, bytes permit)',
  'function swapExactAmountInOnUniswapV3(UniswapData desc, uint256 partnerAndFee, bytes permit)',
  'function swapExactAmountInOnCurveV1(CurveV1Data desc, uint256 partnerAndFee, bytes permit)',
  'function swapExactAmountInOnCurveV2(CurveV2Data desc, uint256 partnerAndFee, bytes permit)',
])

/**
 * Each item of multicall is a complete call with its own selector and is decoded with this same
 * ABI, so the three functions belong together. For an unwrapped swap the amounts come from
 * exactInput and the receiver from unwrapWETH9; amountMinimum is not read.
 */
export const uniswapAbi = parseAbi([
  'struct ExactInput { bytes path; address dstReceiver; uint256 deadline; uint256 amount; uint256 minReturnAmount; }',
  'function exactInput(ExactInput desc)',
  'function multicall(bytes[] data)',
  'function unwrapWETH9(uint256 amountMinimum, address recipient)',
])
