export const eip7702 = {
  alert: 'EIP-7702 is not supported yet',
}
