/** Names the place beside the phone where simulated hardware wallets lie. */
export const DEVICE_SHELF_ID = 'simulated-devices'

export function button(text: string, press: () => void) {
  const made = element('button', {style: 'padding:8px;border:0;border-radius:8px;font:inherit;cursor:pointer'})
  made.textContent = text
  made.addEventListener('click', press)
  return made
}

export function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, attributes: Record<string, string>) {
  const made = document.createElement(tag)
  for (const [name, value] of Object.entries(attributes)) made.setAttribute(name, value)
  return made
}
