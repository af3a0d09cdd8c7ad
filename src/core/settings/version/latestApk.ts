import {useRef, useState} from 'react'
import {PROD_APPLICATION_ID} from '@/core/foundation/config/constants'
import {cachesFolder, downloadFile} from '@/platform/diskFiles'
import {selfHostBase} from './selfHost'

export const DownloadStage = {none: 0, downloaded: 1, downloading: 2, connecting: 3} as const

interface ApkProgress {
  /** From 0 to 1, with two decimals. */
  percent: number
  /** Once the file is whole. */
  downloadedApkPath: string | null
}

function getLatestApkPath(): string {
  return `${cachesFolder()}/install/${PROD_APPLICATION_ID}.apk`
}

/** Fetches the Android package from the maker's host. It is neither checked nor installed. */
export async function downloadLatestApk({onProgress}: {onProgress?: (percent: number) => void} = {}) {
  const targetUrl = `${selfHostBase()}/android/ferno-mobile.apk`
  const downloadedApkPath = getLatestApkPath()
  await downloadFile({
    url: targetUrl,
    path: downloadedApkPath,
    onProgress({bytesWritten, totalBytes}) {
      if (totalBytes > 0) onProgress?.(Math.round((bytesWritten / totalBytes) * 100) / 100)
    },
  })
  return {downloadedApkPath, targetUrl}
}

/** One download at a time. When it fails, `startDownload` rejects and everything is as before it. */
export function useDownloadLatestApk() {
  const [progress, setProgress] = useState<ApkProgress>()
  const running = useRef<Promise<void>>(undefined)

  function startDownload(): Promise<void> {
    if (running.current) return running.current
    // A download that was given up by a reset goes on unseen.
    const show = (next?: ApkProgress) => running.current === download && setProgress(next)
    const end = (last?: ApkProgress) => {
      show(last)
      if (running.current === download) running.current = undefined
    }
    const download: Promise<void> = downloadLatestApk({
      onProgress: percent => show({percent, downloadedApkPath: null}),
    }).then(
      ({downloadedApkPath}) => end({percent: 1, downloadedApkPath}),
      error => {
        end()
        throw error
      },
    )
    running.current = download
    setProgress({percent: 0, downloadedApkPath: null})
    return download
  }

  function resetProgress() {
    running.current = undefined
    setProgress(undefined)
  }

  const progressInfo = progress ?? {percent: 0, downloadedApkPath: null}
  const progressPercentText = `${Math.round(progressInfo.percent * 100)}%`
  return {progressInfo, progressPercentText, downloadStage: stageOf(progress), startDownload, resetProgress}
}

function stageOf(progress?: ApkProgress) {
  if (!progress) return DownloadStage.none
  if (progress.downloadedApkPath) return DownloadStage.downloaded
  return progress.percent ? DownloadStage.downloading : DownloadStage.connecting
}
