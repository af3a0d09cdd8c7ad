export const defiDetail = {
  appChain: 'These assets are held in your account on {{chain}}',
  viewSiteInApp: 'View in Dapp',
  viewSiteInWebsite: 'View on Website',
}
