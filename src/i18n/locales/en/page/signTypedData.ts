export const signTypedData = {
  buyNFT: {
    expireTime: 'Expire time',
    listOn: 'List on',
    payToken: 'Pay token',
    receiveNFT: 'Receive NFT',
  },
  contractCall: {
    operationDecoded: 'Operation is decoded from message',
  },
  createKey: {
    title: 'Create Key',
  },
  permit: {
    title: 'Permit Token Approval',
  },
  permit2: {
    approvalExpiretime: 'Approval expire time',
    sigExpireTime: 'Signature expire time',
    sigExpireTimeTip: 'The duration for this signature to be valid on-chain',
    title: 'Permit2 Token Approval',
  },
  safeCantSignText: "This is a Safe address, and it can't be used to sign text",
  safeCantSignTypedData: 'This is a Safe address, and it only support sign EIP-712 typed data or string',
  sellNFT: {
    listNFT: 'List NFT',
    receiveToken: 'Receive token',
    specificBuyer: 'Specific buyer',
    title: 'NFT Order',
  },
  signMultiSig: {
    title: 'Confirm Transaction',
  },
  swapTokenOrder: {
    title: 'Token Order',
  },
  verifyAddress: {
    title: 'Verify Address',
  },
}
