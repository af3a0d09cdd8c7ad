/**
 * `npm test`: everything that tells whether the app works. The last line sums up all runners; it is also kept in
 * test-results/summary.txt.
 */
import {existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync} from 'node:fs'
import {provideChromium} from './chromium'
import {run} from './run'
import {writeSettings} from './settings'

const RESULTS = 'test-results'

interface Count {
  passed: number
  failed: number
}

rmSync(RESULTS, {recursive: true, force: true})
mkdirSync(RESULTS)
provideChromium()
writeSettings()

const counts = [await check('types'), await check('lint'), await runVitest(), await runPlaywright()]
const sum = (of: keyof Count) => counts.reduce((total, count) => total + count[of], 0)
const summary = `${sum('passed')} passed, ${sum('failed')} failed`
writeFileSync(`${RESULTS}/summary.txt`, `${summary}\n`)
console.log(`\n${summary}`)
process.exitCode = sum('failed') ? 1 : 0

/** A check has no tests to count: it only shows when it fails. */
async function check(script: string): Promise<Count> {
  const code = await run('npm', ['run', '--silent', script])
  return {passed: 0, failed: code ? 1 : 0}
}

interface VitestReport {
  numPassedTests: number
  numFailedTests: number
}

async function runVitest(): Promise<Count> {
  const report = `${RESULTS}/vitest.json`
  const code = await run('vitest', ['run', '--reporter=default', '--reporter=json', `--outputFile.json=${report}`])
  return trueCount<VitestReport>(code, report, ({numPassedTests, numFailedTests}) => ({
    passed: numPassedTests,
    failed: numFailedTests,
  }))
}

interface PlaywrightReport {
  stats: {expected: number; flaky: number; unexpected: number}
}

async function runPlaywright(): Promise<Count> {
  const report = `${RESULTS}/playwright.json`
  const output = `${RESULTS}/browser`
  const code = await run('playwright', ['test', '--config', 'tests/playwright.config.ts'], {
    env: {PLAYWRIGHT_JSON_OUTPUT_FILE: report, FERNO_TEST_OUTPUT: output, FERNO_EXPORT: '1'},
  })
  if (code && existsSync(output)) printFailedPages(output)
  return trueCount<PlaywrightReport>(code, report, ({stats}) => ({
    passed: stats.expected + stats.flaky,
    failed: stats.unexpected,
  }))
}

/** What each failed test had on its page. Of a run on another machine there is only the log. */
function printFailedPages(folder: string) {
  for (const file of readdirSync(folder, {recursive: true, encoding: 'utf8'})) {
    if (!file.endsWith('error-context.md')) continue
    const [, page] = /```yaml\n(.*?)```/s.exec(readFileSync(`${folder}/${file}`, 'utf8')) ?? []
    if (page) console.log(`\n${file}\n${page}`)
  }
}

/** A runner can fail without a failed test, such as on a file that does not load. */
function trueCount<Report>(code: number, report: string, read: (report: Report) => Count): Count {
  const count = existsSync(report) ? read(JSON.parse(readFileSync(report, 'utf8'))) : {passed: 0, failed: 0}
  return code && !count.failed ? {...count, failed: 1} : count
}
