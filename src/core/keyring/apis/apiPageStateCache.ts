// Screens keep their own state while the app runs, so nothing is cached here.

export const getPageStateCache = async () => null
export const hasPageStateCache = async () => false
export async function setPageStateCache(_state?: unknown): Promise<void> {}
export async function clearPageStateCache(): Promise<void> {}
