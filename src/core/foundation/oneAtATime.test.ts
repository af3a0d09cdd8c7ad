import {expect, it} from 'vitest'
import {oneAtATime} from './oneAtATime'

it('runs once more for all who asked during a run, also after a failure', async () => {
  const runs: {resolve: (value: string) => void; reject: (error: Error) => void}[] = []
  const load = oneAtATime(() => new Promise<string>((resolve, reject) => runs.push({resolve, reject})))

  const [first, second, third] = [load(), load(), load()]
  expect(runs).toHaveLength(1)
  runs[0]?.reject(new Error('offline'))
  await expect(first).rejects.toThrow('offline')
  await new Promise(resolve => setTimeout(resolve))
  expect(runs).toHaveLength(2)
  runs[1]?.resolve('new')
  expect(await Promise.all([second, third])).toEqual(['new', 'new'])

  void load()
  expect(runs).toHaveLength(3)
})
