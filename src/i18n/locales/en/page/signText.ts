export const signText = {
  createKey: {
    description: 'Description',
    interactDapp: 'Dapp',
  },
  forbidden: 'A forbidden risk was found. This message cannot be signed.',
  noText: 'This request holds no text that could be signed.',
  sameSafeMessageAlert: 'This message has already been signed by enough owners. No further signature is needed.',
  title: 'Message',
}
