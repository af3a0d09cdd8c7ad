/*
 * Subscribes a mounted component to the cache's announcements and passes on those whose kind it
 * asked for.
 */
import {useEffect, useEffectEvent} from 'react'
import {appOrmEvents, type RemoteDataUpserted, type SyncTask} from './appOrmEvents'

interface Options {
  taskFor: readonly SyncTask[]
  onRemoteDataUpserted(event: RemoteDataUpserted): void
}

/** Tells a screen, while it is mounted, that rows of these kinds were written. */
export function useAppOrmSyncEvents({taskFor, onRemoteDataUpserted}: Options) {
  const hear = useEffectEvent((event: RemoteDataUpserted) => {
    if (taskFor.some(task => task === event.taskFor)) onRemoteDataUpserted(event)
  })
  // Subscribing once is enough: `hear` sees the `taskFor` and handler of the latest render, so
  // neither needs to be a dependency.
  useEffect(() => {
    const listener = (event: RemoteDataUpserted) => hear(event)
    appOrmEvents.on('onRemoteDataUpserted', listener)
    return () => {
      appOrmEvents.off('onRemoteDataUpserted', listener)
    }
  }, [])
}
