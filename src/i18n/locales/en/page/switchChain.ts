export const switchChain = {
  requestFernoToSupport: 'Ask Ferno to support it',
  requestsReceived: '1 request received',
  requestsReceivedPlural: '{{count}} requests received',
}
