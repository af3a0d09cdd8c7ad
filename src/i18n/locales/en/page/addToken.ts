export const addToken = {
  hasAdded: 'You have already added this token',
  lookupFailed: 'This token could not be looked up. Please try again later.',
  noTokenFound: 'No token found',
  title: 'Add Token to Ferno',
  tokenCustomized: 'You have already added this token',
  tokenNotFound: 'No token found at this contract address',
  tokenSupported: 'Ferno already supports this token',
}
