export interface DownloadProgress {
  bytesWritten: number
  /** Zero or less when the server does not tell. */
  totalBytes: number
}

export interface Download {
  url: string
  /** Its folder is made, and an earlier file is replaced. */
  path: string
  onProgress?: (progress: DownloadProgress) => void
}
