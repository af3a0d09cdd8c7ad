/**
 * Draws the pictures of `src/assets` that have to be images, from the glyphs of the icon set and the app's logo:
 * `npx tsx scripts/pictures.ts`. Run it after a change here and commit the result.
 */
import {chromium} from '@playwright/test'
import {APP_LOGO_SVG} from '../src/assets/appLogo'
import {type GlyphName, glyphs} from '../src/ui/icons/glyphs'
import {findChromium} from './chromium'

interface Picture {
  glyph: GlyphName
  from: string
  to: string
  line?: string
}

const PICTURES: Record<string, Picture> = {
  'wallets/ledger': {glyph: 'usb', from: '#4A5268', to: '#20242F'},
  'wallets/onekey': {glyph: 'smartphone', from: '#4CCB8F', to: '#17976B'},
  'wallets/keystone': {glyph: 'qrCode', from: '#5AA9FF', to: '#2468E5'},
  'wallets/safe': {glyph: 'vault', from: '#47C6C0', to: '#12857F'},
  'wallets/private-key': {glyph: 'keyRound', from: '#A58BFF', to: '#7256E8'},
  'wallets/seed': {glyph: 'sprout', from: '#FFB65C', to: '#F07F24'},
  'wallets/watch': {glyph: 'eye', from: '#EEF1F6', to: '#DCE2EB', line: '#6A7587'},
  'wallets/watch_dark': {glyph: 'eye', from: '#3A3D45', to: '#2C2F36', line: '#BABEC5'},
  'tokens/default': {glyph: 'circleDollarSign', from: '#EEF1F6', to: '#DCE2EB', line: '#9A9CA9'},
  'tokens/default_dark': {glyph: 'circleDollarSign', from: '#3A3D45', to: '#2C2F36', line: '#8B8F9A'},
}

const SIZE = 120

const browser = await chromium.launch({executablePath: findChromium()})
const page = await browser.newPage({viewport: {width: SIZE, height: SIZE}})
for (const [name, {glyph, from, to, line = 'white'}] of Object.entries(PICTURES)) {
  await page.setContent(`
    <body style="margin:0;background:linear-gradient(160deg,${from},${to})">
      <svg viewBox="-4.5 -4.5 33 33" width="${SIZE}" height="${SIZE}" style="display:block">
        <path d="${glyphs[glyph]}" fill="none" stroke="${line}" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round"/>
      </svg>
    </body>`)
  await page.screenshot({path: `src/assets/${name}.png`})
}

// Phones cut the corners of the app's icon themselves.
await page.setViewportSize({width: 1024, height: 1024})
await page.setContent(`<body style="margin:0">${APP_LOGO_SVG.replace(' rx="16"', '')}</body>`)
await page.screenshot({path: 'src/assets/appIcon.png'})
await browser.close()
