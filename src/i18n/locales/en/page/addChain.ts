export const addChain = {
  added: 'Add network successfully',
  desc: "Ferno can't verify the safety of custom networks. Only add networks that you trust.",
  title: 'Add Custom Network to Ferno',
}
