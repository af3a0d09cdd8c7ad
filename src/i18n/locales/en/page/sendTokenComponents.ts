export const sendTokenComponents = {
  GasReserved: 'Reserved <1>0</1> {{ tokenName }} for gas cost',
}
