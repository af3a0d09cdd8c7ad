/*
 * Builds an EIP-712 message for a Seaport order from short field lists and a few sample parties.
 * The types, domain and message must agree by name, because signing walks the message by its
 * declared types.
 */
import {padHex, parseEther, zeroHash} from 'viem'
import {A, C, COLLECTION, RECEIVER, TOKEN} from './sampleParties'

const SEAPORT_1_5 = '0x00000000000000ADc04C56Bf30aC9d3c0aAF14dC'

/** From a list such as "address token, uint256 amount". */
function fields(list: string) {
  // The separators are exact: a comma with one space between fields, one space between type and
  // name. `address token` becomes `{name: 'token', type: 'address'}`.
  return list.split(', ').map(field => {
    const [type, name] = field.split(' ')
    return {name, type}
  })
}

/**
 * Shared by both item types; a consideration item appends its recipient, and field order matters
 * because it enters the type hash.
 */
const ITEM = 'uint8 itemType, address token, uint256 identifierOrCriteria, uint256 startAmount, uint256 endAmount'

function payment(tokens: string, recipient: string) {
  // Scales by 18 decimals, so `0.9` gives `900000000000000000`. It is made a string because the
  // order later goes through `JSON.stringify`, which throws on a bigint.
  const amount = parseEther(tokens).toString()
  return {itemType: '1', token: TOKEN, identifierOrCriteria: '0', startAmount: amount, endAmount: amount, recipient}
}

/** Typed data that offers an NFT for one token, a tenth of which are fees. It has long expired. */
export const SAMPLE_ORDER = {
  types: {
    EIP712Domain: fields('string name, string version, uint256 chainId, address verifyingContract'),
    OrderComponents: fields(
      'address offerer, address zone, OfferItem[] offer, ConsiderationItem[] consideration, uint8 orderType, ' +
        'uint256 startTime, uint256 endTime, bytes32 zoneHash, uint256 salt, bytes32 conduitKey, uint256 counter',
    ),
    OfferItem: fields(ITEM),
    ConsiderationItem: fields(`${ITEM}, address recipient`),
  },
  primaryType: 'OrderComponents',
  domain: {name: 'Seaport', version: '1.5', chainId: '1', verifyingContract: SEAPORT_1_5},
  message: {
    offerer: A,
    offer: [{itemType: '2', token: COLLECTION, identifierOrCriteria: '3626', startAmount: '1', endAmount: '1'}],
    consideration: [payment('0.9', A), payment('0.025', C), payment('0.075', RECEIVER)],
    startTime: '1686477774',
    endTime: '1689069774',
    orderType: '0',
    zone: A.toLowerCase(),
    zoneHash: zeroHash,
    salt: '1234567'.repeat(11),
    conduitKey: padHex('0x01'),
    totalOriginalConsiderationItems: '3',
    counter: '0',
  },
}
