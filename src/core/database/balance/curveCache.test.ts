import {expect, it, vi} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import type {FileOptions} from '@/platform/files'
import {CurveDayType} from './CurveDayType'
import {getNetCurve} from './curveCache'

vi.mock('@/platform/files', async importOriginal => {
  const original = await importOriginal<typeof import('@/platform/files')>()
  const set = () => {
    throw new Error('The disk is full')
  }
  return {...original, openFile: (options: FileOptions) => ({...original.openFile(options), set})}
})

it('gives a curve also when the disk is too full to keep it', async () => {
  const curve = [{timestamp: 1, usd_value: 2}]
  vi.spyOn(openapi, 'getNetCurve').mockResolvedValue(curve)
  expect(await getNetCurve('0xa', CurveDayType.DAY)).toEqual(curve)
})
