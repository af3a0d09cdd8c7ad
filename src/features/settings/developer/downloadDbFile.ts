import {getFernoAppDbPath, writeToCache} from '@/core/database/dataSource'
import {messageOf} from '@/core/foundation/errors'
import {fileSize, shareFile} from '@/platform/diskFiles'
import {toast} from '@/ui/toast/toast'

/** For developers: hands out a copy of the cache's database. The next use of the cache opens it again. */
export async function downloadDbFile(): Promise<void> {
  await closeDatabase().catch(error => toast.show(`db close error ${messageOf(error)}`))
  try {
    const path = getFernoAppDbPath()
    if (path && (await fileSize(path)) !== null) await shareFile(path)
    else toast.show('数据库文件未找到')
  } catch (error) {
    toast.show(`下载失败: ${messageOf(error)}`)
  }
}

/** Between two writes, and with everything in the one file. */
function closeDatabase() {
  return writeToCache(async source => {
    await source.query('PRAGMA wal_checkpoint;')
    await source.destroy()
  })
}
