import '@/core/database/startAppDataSource'

export {TokenItemEntity} from '@/core/database/entities/TokenItemEntity'
export {olderFiles, openOlderFile} from '@/core/database/olderFiles'
export {syncRemoteTokens} from '@/core/database/sync/remoteLists'
export {tokenOf} from '@/core/foundation/tokens/testToken'
