type Work = () => unknown

/** How many times longer `work` takes than `baseline`, by their medians. They take turns, so a busy moment hits both. */
export async function compareTimes({work, baseline, rounds}: {work: Work; baseline: Work; rounds: number}) {
  const times: {work: number[]; baseline: number[]} = {work: [], baseline: []}
  for (let round = 0; round < rounds; round++) {
    times.baseline.push(await time(baseline))
    times.work.push(await time(work))
  }
  return median(times.work) / median(times.baseline)
}

async function time(work: Work) {
  const start = performance.now()
  await work()
  return performance.now() - start
}

function median(values: number[]) {
  return values.sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? Number.NaN
}
