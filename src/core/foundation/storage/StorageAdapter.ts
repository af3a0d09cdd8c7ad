/** What services keep their stores in: JSON values by key, read and written synchronously. */
export interface StorageAdapter {
  /** Null when the key is missing or its text is empty, damaged or unreadable. */
  getItem<T = unknown>(key: string): T | null
  setItem(key: string, value: unknown): void
  removeItem(key: string): void
  getAllKeys(): string[]
  clearAll(): void
}

export interface AppStorage extends StorageAdapter {
  /** Gives back the space of deleted entries. */
  flushToDisk(): void
}
