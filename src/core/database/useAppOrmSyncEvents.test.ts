// @vitest-environment happy-dom
import {renderHook} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {appOrmEvents, type RemoteDataUpserted, type SyncTask} from './appOrmEvents'
import {TokenItemEntity} from './entities/TokenItemEntity'
import {useAppOrmSyncEvents} from './useAppOrmSyncEvents'

/**
 * The hook looks at `taskFor` alone, so the details may be empty and the entity may be the same
 * for each kind.
 */
function announce(taskFor: SyncTask) {
  const syncDetails = {items: [], count: 0, total: 0, round: 0, batchSize: 1}
  const event: RemoteDataUpserted = {entityCls: TokenItemEntity, owner_addr: '0xa', taskFor, syncDetails, success: true}
  appOrmEvents.emit('onRemoteDataUpserted', event)
}

// Of three announcements one is heard: 'nfts' was not asked for, and the last 'token' comes after
// unmounting. It reaches the second handler, although the first was in place when the screen
// subscribed.
it('a mounted screen hears of its own kinds, with the handler of its last drawing', () => {
  const [first, second] = [vi.fn(), vi.fn()]
  const {rerender, unmount} = renderHook(
    onRemoteDataUpserted => useAppOrmSyncEvents({taskFor: ['token'], onRemoteDataUpserted}),
    {initialProps: first},
  )
  rerender(second)
  announce('token')
  announce('nfts')
  unmount()
  announce('token')
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([0, 1])
})
