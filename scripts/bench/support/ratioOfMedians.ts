import {stat} from 'node:fs/promises'

interface Comparison {
  measured(): unknown
  against(): unknown
  rounds: number
}

/** Median time of one piece of work as a multiple of another's. They take turns, so that a busy moment hits both. */
export async function ratioOfMedians({measured, against, rounds}: Comparison): Promise<number> {
  const times: {measured: number[]; against: number[]} = {measured: [], against: []}
  for (let round = 0; round < rounds; round++) {
    times.against.push(await time(against))
    times.measured.push(await time(measured))
    await shiftHelpers(round % HELPERS)
  }
  return median(times.measured) / median(times.against)
}

/** Threads in which Node.js hashes and reads files. They take turns. */
const HELPERS = 4

/** One of them can be half as slow again as the others. Without this it might serve one side in every round. */
async function shiftHelpers(turns: number) {
  for (let turn = 0; turn < turns; turn++) await stat('.')
}

async function time(work: () => unknown): Promise<number> {
  const start = performance.now()
  await work()
  return performance.now() - start
}

export function median(values: number[]): number {
  return values.sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0
}
