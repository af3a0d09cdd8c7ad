import type {TestnetChainBase} from '@/core/foundation/chains/createTestnetChain'
import {safeParseURL} from '@/core/foundation/format/safeParse'
import type {Translate} from '@/i18n'
import type {FormSchema} from '@/ui/forms/validateFormikSchema'

/** A network as it stands in the fields of its form. */
export type NetworkValues = Record<keyof TestnetChainBase, string>

/** The source may be the request of a page: what is neither text nor number stays empty. */
export function toNetworkValues(source: {[Field in keyof NetworkValues]?: unknown} = {}): NetworkValues {
  const text = (value: unknown) => (typeof value === 'string' || Number.isFinite(value) ? String(value) : '')
  return {
    id: text(source.id),
    name: text(source.name),
    rpcUrl: text(source.rpcUrl),
    nativeTokenSymbol: text(source.nativeTokenSymbol),
    scanLink: text(source.scanLink),
  }
}

export function toNetwork({id, name, rpcUrl, nativeTokenSymbol, scanLink}: NetworkValues): TestnetChainBase {
  return {
    id: Number(id),
    name: name.trim(),
    rpcUrl: rpcUrl.trim(),
    nativeTokenSymbol: nativeTokenSymbol.trim(),
    scanLink: scanLink.trim(),
  }
}

export function networkSchema(t: Translate): FormSchema<NetworkValues> {
  return {
    id(id) {
      if (!id.trim()) return t('page.customTestnet.CustomTestnetForm.idRequired')
      return isChainId(id) ? undefined : t('page.customTestnet.CustomTestnetForm.idInvalid')
    },
    name: name => (name.trim() ? undefined : t('page.customTestnet.CustomTestnetForm.nameRequired')),
    rpcUrl(url) {
      if (!url.trim()) return t('page.customTestnet.CustomTestnetForm.rpcUrlRequired')
      return isWebAddress(url) ? undefined : t('page.customTestnet.CustomTestnetForm.urlInvalid')
    },
    nativeTokenSymbol: symbol =>
      symbol.trim() ? undefined : t('page.customTestnet.CustomTestnetForm.nativeTokenSymbolRequired'),
    scanLink: url =>
      !url.trim() || isWebAddress(url) ? undefined : t('page.customTestnet.CustomTestnetForm.urlInvalid'),
  }
}

/** A number too large to be exact would be stored, and signed for, as another chain. */
function isChainId(text: string) {
  return /^(\d+|0x[\da-f]+)$/i.test(text.trim()) && Number.isSafeInteger(Number(text)) && Number(text) > 0
}

/** The app opens the explorer's address, so no other scheme may pass. */
function isWebAddress(text: string) {
  return /^https?:\/\/\S+$/i.test(text.trim()) && safeParseURL(text.trim()) !== null
}
