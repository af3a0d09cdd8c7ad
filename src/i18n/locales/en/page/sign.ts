export const sign = {
  transactionSpeed: 'Transaction Speed',
}
