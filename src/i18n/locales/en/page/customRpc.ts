export const customRpc = {
  EditCustomTestnetModal: {
    quickAdd: 'Quick Add from Chainlist',
    title: 'Custom Network',
  },
}
