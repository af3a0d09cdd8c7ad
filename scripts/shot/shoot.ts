/*
 * Carries out one command from start to finish: serves the app, sets up the page and the
 * endpoints, opens the target, takes the steps and leaves the pictures. Two stages follow each
 * other. The first may fail anywhere and only records that. The second still takes the final
 * picture, then prints the reports and closes the app server. The page and the world belong to the
 * caller and stay open.
 */
import type {Page} from '@playwright/test'
import {serveRoot} from '../../tests/serveRoot'
import type {World} from '../../tests/wallet/startWorld'
import {WalletDriver} from '../../tests/wallet/WalletDriver'
import {INTERNAL_BUILD, localSettings} from '../localSettings'
import {evaluate, openTarget, takeStep} from './act'
import {Camera} from './Camera'
import type {Command} from './readCommand'
import {watchConsole} from './watchConsole'

/** Leaves pictures whose paths begin with `file`, and prints what it saw. A failure gets its picture too. */
export async function shoot(page: Page, world: World, command: Command, file: string) {
  const app = await serveRoot('wallet', {...localSettings(world), ...(command.internal && INTERNAL_BUILD)})
  const complaints = watchConsole(page)
  // Only `--delay` rules have a delay. Waiting for their requests would use up the camera's
  // patience each time.
  const neverAnswered = command.rules.filter(rule => rule.delay).map(rule => rule.path)
  const camera = new Camera(page, neverAnswered)
  const take = async (name: string) => {
    for (const path of await camera.take(name)) console.log(`Picture: ${path}`)
  }

  try {
    // Init scripts and answer rules must be in place before the wallet starts, or its first load
    // would miss them.
    await preparePage(page, command)
    for (const rule of command.rules) await world.control.answer(rule)
    const wallet = new WalletDriver(page, world, command.wallet)
    await wallet.start(app.url)
    // Set after the start, which therefore does not fall under this limit.
    page.setDefaultTimeout(10_000)
    for (const expression of command.before) await evaluate(page, expression)
    await openTarget(page, wallet, command, console.log)
    await camera.settle()
    let count = 0
    for (const step of command.steps) {
      // Numbered from 1: `file.1`, `file.2`, while the final picture takes the plain name.
      if (step.kind === 'snap') await take(`${file}.${++count}`)
      else await takeStep(page, step, console.log).then(() => camera.settle())
    }
    if (command.whole) await camera.showWhole()
  } catch (error) {
    // Sets the code without exiting, so that the second stage still runs.
    process.exitCode = 1
    console.error(`FAILED: ${error instanceof Error ? error.message.slice(0, 1200) : error}`)
  }

  try {
    await take(file)
    const route = await page.evaluate(() => globalThis.ferno?.currentRoute())
    console.log(route ? `Route: ${route}` : 'FAILED: the app has stopped')
    if (!route) process.exitCode = 1
  } finally {
    report('Console', complaints)
    // Printed last, because taking pictures is what fills the findings.
    report('Accessibility', camera.findings)
    await app.close()
  }
}

async function preparePage(page: Page, {ios}: Command) {
  // The program that runs this file calls such a helper in the functions that are sent to the page.
  await page.addInitScript('globalThis.__name = it => it')
  if (ios) await page.addInitScript(() => localStorage.setItem('ferno.simulation.os', 'ios'))
}

function report(title: string, lines: ReadonlySet<string>) {
  console.log(`${title}: ${lines.size ? '' : 'nothing'}`)
  for (const line of lines) console.log(`  ${line}`)
}
