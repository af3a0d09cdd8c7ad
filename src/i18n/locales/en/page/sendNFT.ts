export const sendNFT = {
  Chain: 'Chain',
  Collection: 'Collection',
  Contract: 'Contract',
  NFT: 'NFT',
  SendAmount: 'Amount',
  sendButton: 'Send',
}
