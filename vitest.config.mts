/*
 * Splits the tests into three Vitest projects that share the path aliases of tsconfig: `node`,
 * `browser` in headless Chromium, and `phone`. File patterns alone decide where a test runs. A
 * `*.contract.test.ts` under `src/platform` matches both of the first two, so it runs once in
 * each.
 */
import {playwright} from '@vitest/browser-playwright'
import {defineConfig} from 'vitest/config'
import {findChromium} from './scripts/chromium.ts'
import {reactCompiler} from './scripts/reactCompiler.ts'

/**
 * Order is priority. The browser project puts the `.web` variants first, so an import of `./x`
 * takes `x.web.tsx` even where `x.ts` exists.
 */
const extensions = ['.mjs', '.js', '.mts', '.ts', '.jsx', '.tsx', '.json']
const browserOnly = 'src/**/*.browser.test.ts'

export default defineConfig({
  resolve: {tsconfigPaths: true},
  test: {
    projects: [
      {
        extends: true,
        plugins: [reactCompiler],
        test: {
          name: 'node',
          include: ['src/**/*.test.{ts,tsx}', 'local-network/**/*.test.ts', 'scripts/**/*.test.ts'],
          exclude: [browserOnly],
          setupFiles: ['scripts/noOutsideNetwork.ts', 'scripts/patientWaits.ts', 'scripts/unmountAfterTests.ts'],
          // These only end a test that hangs.
          testTimeout: 120_000,
          hookTimeout: 120_000,
        },
      },
      {
        extends: true,
        resolve: {
          alias: {'react-native': 'react-native-web'},
          extensions: [...extensions.map(ending => `.web${ending}`), ...extensions],
        },
        test: {
          name: 'browser',
          include: ['src/platform/**/*.contract.test.ts', browserOnly],
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({launchOptions: {executablePath: findChromium()}}),
            instances: [{browser: 'chromium'}],
          },
        },
      },
      {
        extends: true,
        test: {
          name: 'phone',
          include: ['tests/phone/*.test.ts'],
          testTimeout: 900_000,
          // After the others: building the bundles takes every core, and minutes where other work goes on.
          hookTimeout: 3_600_000,
          sequence: {groupOrder: 1},
        },
      },
    ],
  },
})
