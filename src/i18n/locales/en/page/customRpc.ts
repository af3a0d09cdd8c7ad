export const customRpc = {
  EditCustomTestnetModal: {
    quickAdd: 'Quick add from Chainlist',
    title: 'Custom Network',
  },
}
