import {APP_LOGO_URI} from '@/assets/appLogo'
import {PageProvider} from './PageProvider'

const provider = new PageProvider()
Object.assign(window, {ethereum: provider})
// Android may run this only after the page's first scripts. Sites that found no wallet wait for this event.
window.dispatchEvent(new Event('ethereum#initialized'))

/** Pages that know several wallets ask who is there (EIP-6963). */
const detail = Object.freeze({
  info: Object.freeze({uuid: randomUuid(), name: 'Ferno Wallet', icon: APP_LOGO_URI, rdns: 'app.ferno.wallet'}),
  provider,
})
const announce = () => window.dispatchEvent(new CustomEvent('eip6963:announceProvider', {detail}))
window.addEventListener('eip6963:requestProvider', announce)
announce()

/** Pages without encryption have no `crypto.randomUUID`. */
function randomUuid() {
  const digits = [...crypto.getRandomValues(new Uint8Array(32))].map(value => (value % 16).toString(16)).join('')
  return digits.replace(/^(.{8})(.{4}).(.{3}).(.{3})(.{12})$/, '$1-$2-4$3-a$4-$5')
}
