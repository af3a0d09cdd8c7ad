import {defineConfig} from '@playwright/test'
import {findChromium} from '../scripts/chromium'

const ci = Boolean(process.env.CI)
// A run empties its folder first, so each has its own. The workers inherit the choice.
process.env.FERNO_TEST_OUTPUT ??= `.local/test-runs/${process.pid}`

export default defineConfig({
  testDir: '.',
  testMatch: '*.spec.ts',
  outputDir: `../${process.env.FERNO_TEST_OUTPUT}`,
  globalSetup: './buildApps.ts',
  // These only end a test that hangs: a busy machine must stay within them.
  timeout: 240_000,
  expect: {timeout: 60_000},
  forbidOnly: ci,
  fullyParallel: true,
  workers: 4,
  reporter: process.env.PLAYWRIGHT_JSON_OUTPUT_FILE ? [['list'], ['json']] : 'list',
  use: {
    viewport: {width: 390, height: 844},
    permissions: ['clipboard-read', 'clipboard-write'],
    launchOptions: {executablePath: findChromium()},
    trace: 'retain-on-failure',
  },
})
