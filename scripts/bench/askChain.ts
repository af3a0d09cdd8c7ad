/*
 * Measures how much the wallet adds to a message round trip between a page's frame and its parent
 * window. The parent gets a listener that answers pings, then the frame times both kinds of
 * request and returns the ratio of their medians.
 */
import type {Frame} from '@playwright/test'
import {withDappBench} from './support/withDappBench'

export const name = 'eth_chainId from a page to the wallet and back / a bare message between the same windows and back'
export const limit = 3

export function run(): Promise<number> {
  return withDappBench(async ({openDapp}) => compare(await openDapp()))
}

/** In the page, whose clock is coarse: each time is that of fifty in a row. */
async function compare(frame: Frame): Promise<number> {
  await frame.page().evaluate(() => {
    window.addEventListener('message', ({source, data, origin}) => {
      if (data === 'ping') source?.postMessage('pong', {targetOrigin: origin})
    })
  })
  return frame.evaluate(async () => {
    const {ethereum} = Object(window)
    const ask = () => ethereum.request({method: 'eth_chainId'})
    const ping = () =>
      new Promise<void>(resolve => {
        const hear = ({data}: MessageEvent) => {
          // Other messages reach this window too, so anything but the answer is passed over and
          // the listener stays.
          if (data !== 'pong') return
          window.removeEventListener('message', hear)
          resolve()
        }
        window.addEventListener('message', hear)
        window.parent.postMessage('ping', '*')
      })
    const time = async (work: () => Promise<unknown>) => {
      const start = performance.now()
      for (let count = 0; count < 50; count++) await work()
      return performance.now() - start
    }
    const times = {asked: [] as number[], pinged: [] as number[]}
    // Both kinds alternate, so a slow spell of the machine affects them alike. Of 41 sorted times,
    // the one at index 20 is the median.
    for (let round = 0; round < 41; round++) {
      times.pinged.push(await time(ping))
      times.asked.push(await time(ask))
    }
    const median = (values: number[]) => values.sort((a, b) => a - b)[20] ?? Number.NaN
    return median(times.asked) / median(times.pinged)
  })
}
