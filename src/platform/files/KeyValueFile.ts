/** One named key-value file. Every call is synchronous; a read that follows a write sees it. */
export interface KeyValueFile {
  getString(key: string): string | undefined
  getNumber(key: string): number | undefined
  set(key: string, value: string | number): void
  delete(key: string): void
  getAllKeys(): string[]
  clearAll(): void
  /** Gives back the space of deleted entries. */
  trim(): void
}

export interface FileOptions {
  id: string
  /** Encrypts the file. A wrong key or a damaged value throws an error that names the file. */
  encryptionKey?: string
}

/** Where a key-value file lies on the disk, with the companion that holds its checksum. */
export interface FilePaths {
  filePath: string
  fileExist: boolean
  crcFilePath: string
  crcFileExist: boolean
}
