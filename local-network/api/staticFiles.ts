/*
 * Answers a file name with a content type and a body. The name is tried against logos, then media
 * and release files, then web pages, then JSON lists, and the first match wins. The lists are
 * built from the world on each request that gets that far, so they show its chains and dapps as
 * they are at that moment.
 */
import type {PublishedList} from '@/core/foundation/api/fetchPublishedList'
import {drawLogo, logoUrl} from './drawLogo'
import {chainItem} from './endpoints/chains'
import {readMediaFile} from './portfolio/nftMedia'
import {readReleaseFile} from './releases'
import type {World} from './World'

/** What the wallet opens of its own web site. */
const PAGES: Record<string, string | undefined> = {
  'site/docs/terms-of-use': 'Terms of Use',
  'site/docs/privacy': 'Privacy Policy',
  'site/community': 'Community Chat',
  'site/social': 'Social Media',
  'site/download': 'Downloads',
}

/** The lists that are published as files, and the pictures. */
export function readStaticFile(world: World, name: string): {type: string; body: string | Buffer} | undefined {
  // The rest of the name is URL-encoded text: logos/A%20B draws the logo for "A B".
  if (name.startsWith('logos/')) {
    return {type: 'image/svg+xml', body: drawLogo(decodeURIComponent(name.slice('logos/'.length)))}
  }
  const file = readMediaFile(name) ?? readReleaseFile(world, name)
  if (file) return file
  const page = PAGES[name]
  if (page) return {type: 'text/html', body: drawPage(page)}
  const list = lists(world)[name]
  // An empty list is truthy and still served, as []. An unknown name gives undefined.
  return list && {type: 'application/json', body: JSON.stringify(list)}
}

/**
 * The title goes into the markup as it is; the caller passes only the fixed titles of PAGES.
 */
function drawPage(title: string): string {
  return `<!DOCTYPE html><title>${title}</title><meta name="viewport" content="width=device-width">
<body style="margin: 20px; font-family: sans-serif"><h1 style="font-size: 24px">${title}</h1>
<p>The local network has none.</p>`
}

/**
 * Swaps and bridges share the same entries, which put each dapp not marked as phishing on every
 * chain of the world.
 */
function lists(world: World): Record<string, unknown[]> {
  const dappChains = world.dapps
    .filter(({isPhishing}) => !isPhishing)
    .map(({url, name}) => ({
      chain_ids: world.chains.map(({serverId}) => serverId),
      dapp: {id: url, name, logo_url: logoUrl(world, name)},
    }))
  return {
    'supported_chains.json': world.chains.map(chain => chainItem(world, chain)),
    // Sites whose provider passes as another wallet's. The club is among them, the other sample dapps are not.
    'fake_mm_dapps.json': world.dapps.slice(1, 2).map(({url}) => new URL(url).host),
    'swap_dapp_chains.json': dappChains,
    'bridge_dapp_chains.json': dappChains,
  } satisfies Record<PublishedList, unknown[]>
}
