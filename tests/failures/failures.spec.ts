/*
 * Runs the wallet against servers that fail, hang or answer nonsense, and checks that screens
 * admit it, make no false claims and recover by themselves. An automatic fixture puts the outage
 * between page and servers, and each journey walks through several screens in one wallet, turning
 * the fault on before a screen opens and off once it has offered another try. The last two tests
 * use the plain wallet test without that fixture, because they need one failing path or a broken
 * screen, not a whole outage.
 */
import {CONTRACTS} from '../../local-network/chain/operator'
import {sheetButton, shownButton} from '../steps/buttons'
import {expect, test as walletTest} from '../walletTest'
import {MAIN_SCREENS, type MainScreen} from './mainScreens'
import {type Fault, Outage} from './Outage'

/** The fault is in force before the wallet starts, so the first screen of a journey meets it with an empty cache. */
const test = walletTest.extend<{fault: Fault; outage: Outage}>({
  fault: ['failing', {option: true}],
  outage: [
    async ({page, world, fault}, use) => {
      const outage = new Outage(page, fault)
      await outage.install(world.apiUrl)
      await use(outage)
      // Requests may still be held when a test ends, above all with the hanging fault. Their
      // errors must not fail a test that has passed.
      await page.unrouteAll({behavior: 'ignoreErrors'})
    },
    {auto: true},
  ],
})
test.use({walletOptions: {recovers: true}})

/**
 * The screens of a journey share one wallet, so a later screen may find data that an earlier one
 * has loaded. The order is part of the test.
 */
const JOURNEYS: {fault: Fault; screens: (keyof typeof MAIN_SCREENS)[]}[] = [
  {fault: 'failing', screens: ['home', 'search', 'send', 'buy', 'copyTrading', 'approvals', 'safeQueue']},
  {fault: 'hanging', screens: ['history', 'swap']},
  {fault: 'nonsense', screens: ['oneAddress', 'search', 'buy', 'copyTrading', 'signTransaction']},
]

for (const {fault, screens} of JOURNEYS) {
  test.describe(`with the servers ${fault === 'nonsense' ? 'answering nonsense' : fault}`, () => {
    // The outage fixture reads this option when it is set up, so it is set for the group and not
    // within the test.
    test.use({fault})

    test('screens say so, claim nothing, and mend without a press', async ({page, wallet, world, outage}) => {
      test.slow()
      const shown = (text: RegExp) => page.getByText(text).visible()
      for (const name of screens) {
        await test.step(name, async () => {
          const {open, loaded, untold}: MainScreen = MAIN_SCREENS[name]
          // The round before ended with the fault off, so it has to return before the next screen
          // opens.
          outage.isOn = true
          await open({page, wallet, world})
          await outage.waitFor(shownButton(page, 'Try Again'))
          await expect(shown(/NaN|undefined|Something went wrong/)).toHaveCount(0)
          // Checked while the fault is still on. Once answers arrive, such a text could be true.
          if (untold) await expect(shown(untold)).toHaveCount(0)

          // Nothing is pressed from here on: only the clock moves until the loaded text shows.
          outage.isOn = false
          await outage.waitFor(shown(loaded))
          await page.evaluate(() => ferno.backToHome())
        })
      }
    })
  })
}

test('a site that could not be checked is held back until the server answers', async ({page, wallet, outage}) => {
  const dapp = await wallet.openDapp()
  // Not awaited yet, because it settles only when the sheet is answered.
  const answer = dapp.request('eth_requestAccounts')
  await outage.waitFor(sheetButton(page, 'Connect'))
  await expect(sheetButton(page, 'Connect')).toBeDisabled()
  outage.isOn = false
  await outage.waitFor(page.getByRole('group', {name: 'Verified by Ferno'}).getByText('Yes'))
  await expect(sheetButton(page, 'Connect')).toBeEnabled()
  await sheetButton(page, 'Cancel').click()
  // 4001 is the standard code for a request that the user rejected.
  expect(await answer).toMatchObject({error: {code: 4001}})
})

walletTest('a swap whose aggregators fail does not say that there is no quote', async ({page, wallet, world}) => {
  await page.setViewportSize({width: 360, height: 640})
  await world.control.answer({path: '/v1/wallet/swap_quote', status: 500})
  await MAIN_SCREENS.swap.open({page, wallet, world})
  // On a small phone too the whole button can be seen.
  await expect(shownButton(page, 'Try Again')).toBeInViewport({ratio: 1})
  await expect(page.getByText(/^No quote found/)).toHaveCount(0)
})

walletTest('a screen or sheet that cannot be drawn leaves the rest of the app working', async ({page, wallet}) => {
  const apology = page.getByText('Something went wrong. Please try again.').visible()
  // The name is an object where a text belongs, which React cannot draw. The sheet below gets a
  // number for its sections to the same end.
  await page.evaluate(
    id => ferno.openRoute('CopyTradingTokenDetail', {tradingTokenItem: {id, name: {}}}),
    CONTRACTS.leaf,
  )
  await expect(apology).toBeVisible()
  await page.evaluate(() => ferno.backToHome())
  await expect(apology).toBeHidden()

  await page.evaluate(() => ferno.openSheet('DESCRIPTION', {sections: 7}))
  await expect(page.getByRole('dialog')).toContainText('Something went wrong')
  await wallet.open('Settings')
  await expect(page.getByText('Auto-Lock Time')).toBeAttached()
})
