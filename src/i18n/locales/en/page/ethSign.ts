export const ethSign = {
  alert: 'Ferno blocks eth_sign requests. They can hide a transaction that takes your assets.',
}
