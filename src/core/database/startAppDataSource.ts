/** Loading this module starts to open the cache. The start of the app does so first of all and never waits for it. */
import {reportError} from '@/platform/crashReports'
import {appDataSourceOptions} from './appDataSourceOptions'
import {abortAllSyncTasks} from './batchSave'
import {exp_dropAndResyncDataSource, initializeAppDataSource} from './dataSource'

// Whoever needs the cache meets the failure too.
initializeAppDataSource(appDataSourceOptions).catch(reportError)

/** Begins the cache anew. */
export async function exp_reConnectAppDataSource(): Promise<void> {
  abortAllSyncTasks()
  await exp_dropAndResyncDataSource(appDataSourceOptions)
}
