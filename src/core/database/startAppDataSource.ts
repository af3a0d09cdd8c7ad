/** Loading this module makes the cache ready to be opened. The start of the app does so first of all. */
import {appDataSourceOptions} from './appDataSourceOptions'
import {abortAllSyncTasks} from './batchSave'
import {exp_dropAndResyncDataSource, planAppDataSource} from './dataSource'

planAppDataSource(() => appDataSourceOptions)

/** Begins the cache anew. */
export async function exp_reConnectAppDataSource(): Promise<void> {
  abortAllSyncTasks()
  await exp_dropAndResyncDataSource(appDataSourceOptions)
}
