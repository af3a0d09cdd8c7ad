/**
 * The contracts that a swap may deal with. Quotes come from a remote service, so these tables decide whom the wallet
 * trusts: a transaction goes only to a router from here, and an approval only to a spender from here.
 */

import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {DEX_ENUM, type DexId} from '@/core/trade/dexes'

/**
 * From a chain's enum to one address. The keys are plain strings, so the compiler does not notice
 * a misspelt enum; the chain it was meant for would just have no address. The undefined in the
 * type makes callers deal with a chain that is not listed.
 */
type AddressByChain = Readonly<Record<string, string | undefined>>
/**
 * Partial, because an aggregator may have no table at all. Wrapping has none:
 * verifyRouterAndSpender lets it pass before it looks anything up.
 */
type Whitelist = Readonly<Partial<Record<DexId, AddressByChain>>>

/**
 * Written by address for reading and turned round by byChain for lookup, so 1inch on ERA gets its
 * second address and on its other chains the first. Within one aggregator a chain may stand under
 * one address only. The spender table copies these entries, so a chain added here is trusted for
 * approvals as well, except for ParaSwap v5, which keeps its own list. The tables are built while
 * the module loads, before the line that declares byChain; this works only because function
 * declarations are hoisted, and a const in its place would throw.
 */
export const DEX_ROUTER_WHITELIST: Whitelist = {
  [DEX_ENUM.ONEINCH]: byChain({
    '0x111111125421ca6dc452d289314280a0f8842a65': 'ETH POLYGON BSC OP AVAX ARBITRUM GNOSIS BASE LINEA',
    '0x6fd4383cb451173d5f9304f041c7bcbf27d561ff': 'ERA',
  }),
  [DEX_ENUM.PARASWAP]: byChain({
    '0xdef171fe48cf0115b1d80b88dc8eab59176fee57': 'ETH POLYGON BSC AVAX FTM ARBITRUM OP',
    '0x59C7C832e96D2568bea6db468C1aAdcbbDa08A52': 'BASE',
  }),
  [DEX_ENUM.ZEROXAPI]: byChain({
    '0xdef1c0ded9bec7f1a1670819833240f027b25eff': 'ETH POLYGON BSC AVAX ARBITRUM BASE',
    '0xdef1abe32c034e558cdd535791643c58a13acc10': 'OP',
    '0xdef189deaef76e379df891899eb5a00a94cbc250': 'FTM',
  }),
  [DEX_ENUM.OPENOCEAN]: byChain({
    '0x6352a56caadC4F1E25CD6c75970Fa768A3304e64':
      'ETH POLYGON BSC OP FTM AVAX ARBITRUM CRO GNOSIS AURORA BOBA KAVA METIS BASE SONIC MANTLE BERA SCRL UNI',
  }),
  [DEX_ENUM.KYBERSWAP]: byChain({
    '0x6131B5fae19EA4f9D964eAc0408E4408b66337b5':
      'ETH POLYGON OP ARBITRUM BSC AVAX FTM CRO AURORA BTT ROSE LINEA BASE SONIC MANTLE BERA RONIN SCRL',
    '0x3f95ef3f2eaca871858dbe20a93c01daf6c2e923': 'ERA',
  }),
  [DEX_ENUM.PARASWAPV6]: byChain({
    '0x6A000F20005980200259B80c5102003040001068': 'ETH POLYGON BSC AVAX FTM OP ARBITRUM BASE PZE GNOSIS',
  }),
  [DEX_ENUM.ODOS]: byChain({
    '0xCf5540fFFCdC3d510B18bFcA6d2b9987b0772559': 'ETH',
    '0xCa423977156BB05b13A2BA3b76Bc5419E2fE9680': 'OP',
    '0x89b8AA89FDd0507a99d334CBe3C808fAFC7d850E': 'BSC',
    '0x4E3288c9ca110bCC82bf38F09A7b425c095d92Bf': 'POLYGON',
    '0xD0c22A5435F4E8E5770C1fAFb5374015FC12F7cD': 'FTM',
    '0x4bBa932E9792A2b917D47830C93a9BC79320E4f7': 'ERA',
    '0xD9F4e85489aDCD0bAF0Cd63b4231c6af58c26745': 'MANTLE',
    '0x19cEeAd7105607Cd444F5ad10dd51356436095a1': 'BASE',
    '0xa669e7A0d4b3e4Fa48af2dE86BD4CD7126Be4e13': 'ARBITRUM',
    '0x88de50B233052e4Fb783d4F6db78Cc34fEa3e9FC': 'AVAX',
    '0x2d8879046f1559E53eb052E949e9544bCB72f414': 'LINEA',
    '0xbFe03C9E20a9Fc0b37de01A172F207004935E0b1': 'SCRL',
    '0x7E15EB462cdc67Cf92Af1f7102465a8F8c784874': 'MODE',
  }),
  [DEX_ENUM.ZEROXAPIV2]: byChain({
    '0x0000000000001ff3684f28c67538d4d072c22734': 'ETH POLYGON ARBITRUM BASE OP BSC AVAX BERA UNI',
    '0x0000000000005e88410ccdfade4a5efae4b49562': 'SCRL',
  }),
  [DEX_ENUM.MAGPIE]: byChain({
    '0xa6e941eab67569ca4522f70d343714ff51d571c4': 'ETH OP POLYGON',
    '0x52bebb970697476313ae2b3383f40d4afd4ad9d3': 'INK BERA LINEA',
    '0x956df8424b556f0076e8abf5481605f5a791cc7f': 'ABS UNI',
    '0x5affa5312ade198d9527acf058fee1c8ed8fe9f3': 'FTM TAIKO',
    '0xfb1b08ba6ba284934d817ea3c9d18f592cc59a50': 'ARBITRUM',
    '0x29ed0a2f22a92ff84a7f196785ca6b0d21aeec62': 'BSC',
    '0x3611b82c7b13e72b26eb0e9be0613bee7a45ac7c': 'AVAX',
    '0x5e766616aabfb588e23a8ea854e9dbd1042affd3': 'BASE',
    '0x3950bf2fff93e5d502430f17924aef4c621ea772': 'PZE',
    '0xc325856e5585823aac0d1fd46c35c608d95e65a9': 'SONIC',
    '0xc9f1a0ba8071685e3529982b59c8645b27734bd0': 'BLAST',
    '0x6d3c9920c7a2617ea98c9afcf7219d0f166ab758': 'MANTA',
    '0xda52965937213f51bfe716f338714afa80ff17bf': 'METIS',
    '0x9ee06954418687c6fb3a9966f7c46e0a245f0183': 'SCRL',
    '0xb44958ff91b4b67d8d4db010e38ccffe52551ecb': 'ERA',
  }),
  [DEX_ENUM.FERNO]: byChain({'0x7fd9cfeef127451918c688c49e9905e47da3e985': 'ETH'}),
}

/** A router takes the tokens itself. Only ParaSwap v5 has another contract for that. */
export const DEX_SPENDER_WHITELIST: Whitelist = {
  ...DEX_ROUTER_WHITELIST,
  [DEX_ENUM.PARASWAP]: byChain({
    '0x216b4b4ba9f3e719726886d34a177484278bfcae': 'ETH POLYGON BSC AVAX FTM ARBITRUM OP',
    '0x93aAAe79a53759cD164340E4C8766E4Db5331cD7': 'BASE',
    '0xc8a21fcd5a100c3ecc037c97e2f9c53a8d3a02a1': 'PZE',
  }),
}

/** The token that wraps each chain's own coin. */
export const WrapTokenAddressMap = byChain({
  '0xc02aaa39b223fe8d0a0e5c4f27ead9083c756cc2': 'ETH',
  '0xbb4CdB9CBd36B01bD1cBaEBF2De08d9173bc095c': 'BSC',
  '0x0d500b1d8e8ef31e21c99d1db9a6444d3adf1270': 'POLYGON',
  '0x4200000000000000000000000000000000000006': 'OP BASE MODE INK UNI',
  '0x21be370d5312f44cb42ce377bc9b8a0cef1a4c83': 'FTM',
  '0xb31f66aa3c1e785363f0875a1b74e27b85fd66c7': 'AVAX',
  '0x82af49447d8a07e3bd95bd0d56f35241523fbab1': 'ARBITRUM',
  '0xe4f05a66ec68b54a58b17c22107b02e0232cc817': 'KLAY',
  '0xe91d153e0b41518a2ce8dd3d7944fa863463a97d': 'GNOSIS',
  '0x5c7f8a570d578ed84e63fdfa7b1ee72deae1ae23': 'CRO',
  '0xe5d7c2a44ffddf6b295a15c148167daaaf5cf34f': 'LINEA',
  '0xc9bdeed33cd01541e1eed10f90519d2c06fe3feb': 'AURORA',
  '0x5aea5775959fbc2557cc8789bc1bf90a239d9a91': 'ERA',
  '0x4F9A0e7FD2Bf6067db6994CF12E4495Df938E6e9': 'PZE',
  '0x5300000000000000000000000000000000000004': 'SCRL',
  '0x78c1b0C915c4FAA5FffA6CAbf0219DA63d7f4cb8': 'MANTLE',
  '0x039e2fb66102314ce7b64ce5ce3e5183bc94ad38': 'SONIC',
  '0x4300000000000000000000000000000000000004': 'BLAST',
  '0x75cb093e4d61d2a2e65d8e0bbb01de8d89b53481': 'METIS',
  '0x0dc808adce2099a9f62aa87d9670745aba741746': 'MANTA',
  '0xa51894664a773981c6c112c43ce576f315d5b1b6': 'TAIKO',
  '0x6969696969696969696969696969696969696969': 'BERA',
  '0xe514d9deb7966c8be0ca922de8a064264ea6bcd4': 'RONIN',
  '0x3439153eb7af838ad19d56e1571fbd09333c2809': 'ABS',
})

/**
 * Gives the one contract that a transaction of this aggregator may go to on this chain.
 * Verification compares the quote's target with it. The address comes back as it is spelt in the
 * table, some with capitals and some without, so compare it without regard to case.
 */
export function getRouter(dexId: DexId, chain: ChainEnum): string | undefined {
  // Undefined has two sources, an aggregator without a table and a chain missing from its table.
  // 1inch on FTM is of the second kind.
  return DEX_ROUTER_WHITELIST[dexId]?.[chain]
}

/** Empty where there is nobody to approve: for wrapping, and on a chain where the aggregator is not trusted. */
export function getSpender(dexId: DexId, chain: ChainEnum): string {
  // For most aggregators this is the address that getRouter gives, since the table starts as a
  // copy of the routers. ParaSwap v5 on ETH differs: its calls go to 0xdef1…ee57, but the approval
  // goes to 0x216b…fcae. Both kinds of missing entry end in the same fallback, so a caller cannot
  // tell them apart.
  return DEX_SPENDER_WHITELIST[dexId]?.[chain] ?? ''
}

/** Takes for each address the enums of its chains, with spaces between them. */
function byChain(chainsByAddress: Record<string, string>): AddressByChain {
  // Makes a pair of chain and address for each enum: '0x5aff…': 'FTM TAIKO' becomes FTM and TAIKO,
  // both with that address. flatMap removes just one level of nesting, so the pairs stay whole for
  // fromEntries. Of two pairs with the same chain the later one wins without an error. The enums
  // must be parted by exactly one space, because a second one would add an entry with an empty
  // key.
  return Object.fromEntries(
    Object.entries(chainsByAddress).flatMap(([address, chains]) => chains.split(' ').map(chain => [chain, address])),
  )
}
