export const component = {
  ChainSelector: {
    title: 'Select Chain',
  },
}
