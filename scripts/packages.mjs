/**
 * Runs before `npm start`, `npm test` and `npm run bench`: installs the packages if some are missing, or are not those of
 * the lock file. It needs none of them itself.
 */
import {spawnSync} from 'node:child_process'
import {existsSync, readFileSync} from 'node:fs'

// npm writes this one last, so an install that was cut short has none.
const INSTALLED = 'node_modules/.package-lock.json'

const packagesOf = file => JSON.parse(readFileSync(file, 'utf8')).packages

function areInstalled() {
  if (!existsSync(INSTALLED)) return false
  const installed = packagesOf(INSTALLED)
  // Optional ones are for other systems than this one.
  const needed = Object.entries(packagesOf('package-lock.json')).filter(([path, {optional}]) => path && !optional)
  return needed.every(([path, {version}]) => installed[path]?.version === version)
}

if (!areInstalled()) {
  console.log('Installing the packages. This takes a minute.')
  process.exitCode = spawnSync('npm', ['ci', '--no-audit', '--no-fund'], {stdio: 'inherit'}).status ?? 1
}
