export const component = {
  ChainSelector: {
    title: 'Select Chain',
  },
  notInApp: 'This page is temporarily unavailable \nin the app, please view it on PC',
}
