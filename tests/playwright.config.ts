import {defineConfig} from '@playwright/test'
import {findChromium} from '../scripts/chromium'

const ci = Boolean(process.env.CI)

export default defineConfig({
  testDir: '.',
  outputDir: '../test-results',
  globalSetup: './buildApps.ts',
  timeout: 60_000,
  forbidOnly: ci,
  fullyParallel: true,
  workers: 4,
  reporter: [
    ['list'],
    ['json', {outputFile: process.env.PLAYWRIGHT_JSON_OUTPUT_FILE ?? '../test-results/browser.json'}],
  ],
  use: {
    viewport: {width: 390, height: 844},
    permissions: ['clipboard-read', 'clipboard-write'],
    launchOptions: {executablePath: findChromium()},
    trace: 'retain-on-failure',
  },
})
