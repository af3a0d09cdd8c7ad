/** Runs at the first call. Calls within the time after it become one, at its end. */
export function throttle(run: () => void, ms: number): () => void {
  let isQuiet = true
  let isCalled = false

  function start() {
    isQuiet = false
    isCalled = false
    run()
    setTimeout(end, ms)
  }
  function end() {
    isQuiet = true
    if (isCalled) start()
  }

  return () => {
    isCalled = true
    if (isQuiet) start()
  }
}
