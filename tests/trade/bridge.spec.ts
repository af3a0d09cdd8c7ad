import {encodeFunctionData, parseEther, toHex, zeroAddress} from 'viem'
import {bridgeAbi} from '../../local-network/api/bridges/bridges'
import {CONTRACTS} from '../../local-network/chain/operator'
import {PARTIES, PLACED} from '../../local-network/chain/parties'
import {button, sheetButton} from '../steps/buttons'
import {expect, test} from '../walletTest'
import {amountField, chainOf, chooseReceived, confirm, dollars, expectOutcome, PASSWORD, WETH} from './formSteps'

const BSC = 56

test.use({walletOptions: {password: PASSWORD}})

test('a route that was picked is signed for the new amount, and followed to its arrival', async ({
  page,
  wallet,
  world,
}) => {
  const [from, to] = [chainOf(world), chainOf(world, BSC)]
  await world.control.holdBridges()
  await wallet.open('MultiBridge', {chainEnum: 'ETH', tokenId: CONTRACTS.dollar})
  await button(page, 'BNB Chain').waitFor()
  await chooseReceived(page, 'PUSD')
  await amountField(page).fill('100')
  await expect(page.getByTestId('receive-amount')).toHaveText('99.9')
  const [paidFrom, paidTo] = [await from.tokens(CONTRACTS.dollar), await to.tokens(CONTRACTS.dollar)]
  const sent = await from.sent()

  await button(page, 'Show more').click()
  await button(page, /^Bridge Source/).click()
  await sheetButton(page, /^Junction/).click()
  await expect(page.getByTestId('receive-amount')).toHaveText('99.5')
  await amountField(page).fill('40')
  await confirm(page)
  await expectOutcome(page, /PUSD.*PUSD.*Pending/)
  await expect.poll(() => from.tokens(CONTRACTS.dollar)).toBe(paidFrom - dollars('40'))
  expect(await from.sent()).toBe(sent + 2)
  expect(await to.tokens(CONTRACTS.dollar)).toBe(paidTo)

  await world.control.settleBridges()
  await button(page, /PUSD.*PUSD.*Succeeded/).click()
  expect(await to.tokens(CONTRACTS.dollar)).toBe(paidTo + dollars('39.8'))
  await expect(page.getByRole('dialog')).toContainText(/Bridged.*\+39\.8.*Ethereum -> BNB Chain.*-40/)
  await expect(page.getByText('Succeeded', {exact: true})).toHaveCount(0)
})

test('a token without a route gives way to one that has, and a refunded transfer reads as failed', async ({
  page,
  wallet,
  world,
}) => {
  await world.control.holdBridges()
  await wallet.open('Bridge', {chainEnum: 'ETH', tokenId: WETH})
  await button(page, 'BNB Chain').waitFor()
  await chooseReceived(page, 'BNB')
  await amountField(page).fill('1')
  await expect(page.getByTestId('receive-amount')).toHaveText('No quote')
  await button(page, 'OK').click()
  await expect(page.getByTestId('token-bridgeFrom')).toContainText('PUSD')

  await button(page, 'Switch tokens').click()
  const from = chainOf(world, BSC)
  const coins = await from.coins()
  await amountField(page).fill('2')
  await confirm(page)
  await expectOutcome(page, /BNB.*PUSD.*Pending/)
  await expect.poll(from.coins).toBeLessThan(coins - parseEther('2'))
  await world.control.settleBridges('refund')
  await button(page, /BNB.*PUSD.*Failed/).click()
  await expect(page.getByRole('dialog').getByLabel('Failed')).toBeVisible()
})

const deposit = [zeroAddress, parseEther('2'), BigInt(BSC), zeroAddress, 0n] as const
const data = encodeFunctionData({abi: bridgeAbi, functionName: 'deposit', args: deposit})

for (const {fault, tx, shows} of [
  {
    fault: 'take more than the form shows',
    tx: {to: PLACED.FerryBridge, value: toHex(parseEther('2')), data},
    shows: /-\s*2 ETH/,
  },
  {
    fault: 'bring the coins to another address than its quote names',
    tx: {to: PARTIES.scammer, value: toHex(parseEther('1')), data: '0x'},
    shows: new RegExp(PARTIES.scammer.slice(0, 8), 'i'),
  },
]) {
  test(`a transfer that would ${fault} is reviewed first, whatever fee its quote names`, async ({
    page,
    wallet,
    world,
  }) => {
    await world.control.answer({path: '/v2/bridge/quote', body: {tx: {chainId: 1, ...tx}}})
    await world.control.answer({path: '/v2/bridge/quote_list', change: {gas_fee: {usd_value: 9000}}})
    const {sent} = chainOf(world)
    const before = await sent()

    await wallet.open('MultiBridge', {chainEnum: 'ETH', tokenId: 'eth'})
    await button(page, 'BNB Chain').waitFor()
    await chooseReceived(page, 'BNB')
    await amountField(page).fill('1')
    await confirm(page)
    await expect(page.getByRole('dialog')).toContainText(shows)
    await expect(sheetButton(page, 'Sign')).toBeVisible()
    expect(await sent()).toBe(before)
  })
}
