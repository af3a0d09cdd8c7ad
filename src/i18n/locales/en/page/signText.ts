export const signText = {
  createKey: {
    description: 'Description',
    interactDapp: 'Dapp',
  },
  sameSafeMessageAlert: 'This message has already been signed by enough owners. No further signature is needed.',
  title: 'Message',
}
