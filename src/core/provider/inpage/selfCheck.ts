/** The bridge answers it at once, whatever the page and the tab: so a page learns that the app hears it. */
export const SELF_CHECK_RPC_METHOD = 'ferno_selfCheck'
