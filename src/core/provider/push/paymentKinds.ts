/** What the app itself sends, by the name under which analytics hear of it too. */
export const PAYMENT_KINDS = {
  Send: {textKey: 'page.home.services.send', isTrade: false},
  Swap: {textKey: 'page.home.services.swap', isTrade: true},
  Bridge: {textKey: 'page.home.services.bridge', isTrade: true},
  GasAccount: {textKey: 'page.gasAccount.deposit', isTrade: false},
  Security: {textKey: 'page.approvals.component.RevokeButton.btnText', isTrade: false},
} as const

export type PaymentKind = keyof typeof PAYMENT_KINDS
