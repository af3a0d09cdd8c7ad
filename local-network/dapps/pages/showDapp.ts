/*
 * Builds a whole dapp page in the document and connects its buttons to wallets. Providers arrive
 * from window.ethereum and from EIP-6963 announcements and are kept by name; the select holds the
 * same names. A press looks up the chosen provider, wraps it with the caller's library, runs the
 * request and prints its answer or error.
 */
import type {EIP1193Provider} from 'viem'
import type {} from 'viem/window'
import type {Buttons, Site} from './buttons/Visit'

/** Draws the wallets that the page finds, the last result, the buttons, and the wallet's events. */
export function showDapp<Wallet>(wrap: (provider: EIP1193Provider, site: Site) => Wallet, buttons: Buttons<Wallet>) {
  const site = {origin: location.origin, apiUrl: document.body.dataset.apiUrl ?? ''}
  const wallets = new Map<string, EIP1193Provider>()
  const choice = add('select')
  choice.ariaLabel = 'Wallet'
  const result = add('output')
  const events = document.createElement('ol')
  const show = (text: string) => {
    result.textContent = text
  }

  const offer = (name: string, provider: EIP1193Provider) => {
    // Wallets may announce themselves again, so the first provider keeps the name.
    if (wallets.has(name)) return
    // One provider can arrive both as window.ethereum and by announcement. It then gets two
    // options but only one set of listeners, or every event would be listed twice.
    const isKnown = [...wallets.values()].includes(provider)
    wallets.set(name, provider)
    choice.add(new Option(name))
    if (isKnown) return
    const log = (event: string) => (value: unknown) => {
      const item = document.createElement('li')
      item.textContent = `${event} ${toText(value)}`
      events.append(item)
    }
    provider.on('accountsChanged', log('accountsChanged'))
    provider.on('chainChanged', log('chainChanged'))
  }

  for (const [label, request] of Object.entries(buttons)) {
    add('button', label).onclick = async () => {
      const provider = wallets.get(choice.value)
      if (!provider) return show('no wallet')
      show('waiting')
      try {
        // Wrapping happens at each press, inside the try, so a failure there is printed too.
        show(toText(await request(wrap(provider, site))))
      } catch (error) {
        show(`error ${describe(error)}`)
      }
    }
  }
  document.body.append(events)
  add('a', 'Second page').href = '/second'

  if (window.ethereum) offer('window.ethereum', window.ethereum)
  window.addEventListener('eip6963:announceProvider', event => {
    if (event instanceof CustomEvent) offer(event.detail.info.name, event.detail.provider)
  })
  // Must come after the listener is added, because wallets answer during the dispatch. The request
  // also reaches wallets that announced themselves before this script ran.
  window.dispatchEvent(new Event('eip6963:requestProvider'))
}

function add<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, text = ''): HTMLElementTagNameMap[Tag] {
  const element = document.createElement(tag)
  element.append(text)
  document.body.append(element)
  return element
}

const toText = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value))

/** Libraries wrap what the wallet said: the code is the innermost one that there is. */
function describe(error: unknown): string {
  const causes: {code?: unknown; message?: string}[] = []
  // Follows the chain from the outside in. It ends at a value that is not an object, and the limit
  // of ten keeps a circular chain from running forever.
  for (let cause = error; cause instanceof Object && causes.length < 10; ) {
    causes.push(cause)
    const inner: {cause?: unknown; error?: unknown; info?: {error?: unknown}} = cause
    // The wrapped error sits under different names depending on the library.
    cause = inner.cause ?? inner.info?.error ?? inner.error
  }
  // Only numeric codes count, so the text codes of ethers are passed over. If an error without a
  // code wraps one with 4001, the 4001 is shown; with no numeric code at all, the innermost error
  // is.
  const told = causes.findLast(({code}) => typeof code === 'number') ?? causes.at(-1)
  return told ? `${told.code ?? ''} ${told.message ?? ''}`.trim() : String(error)
}
