/** Enough for a slow phone. */
const PATIENCE_MS = 10_000

/**
 * The keychain's answer to what it can tell by itself. Some never give one, and the start waits for it: nobody would get
 * past the first picture to their wallet.
 */
export function inTime<Answer>(answer: Promise<Answer>): Promise<Answer> {
  let timer: ReturnType<typeof setTimeout>
  const silence = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('The keychain does not answer')), PATIENCE_MS)
  })
  return Promise.race([answer, silence]).finally(() => clearTimeout(timer))
}
