interface PollOptions {
  /** Milliseconds from the end of one check to the start of the next. */
  interval: number
  /** The first check runs at once. */
  emitOnBegin?: boolean
}

/** Runs the check until it calls `unpoll`. A check that fails counts as "not yet". */
export function poll(check: (controls: {unpoll: () => void}) => Promise<unknown>, options: PollOptions) {
  let isOver = false
  const unpoll = () => {
    isOver = true
  }
  async function run() {
    await Promise.allSettled([check({unpoll})])
    if (!isOver) setTimeout(run, options.interval)
  }
  if (options.emitOnBegin) void run()
  else setTimeout(run, options.interval)
}
