export const gasTopUp = {
  Balance: 'Balance',
  InsufficientBalanceTips: 'Insufficient balance',
  Loading_Tokens: 'Loading tokens...',
  No_Tokens: 'No tokens',
  'Select-from-supported-tokens': 'Select from Supported Tokens',
  Token: 'Token',
  Value: 'Value',
}
