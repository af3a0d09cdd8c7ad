export type Middleware<Context> = (context: Context, next: () => Promise<unknown>) => Promise<unknown>

/** Runs steps in their order. A step that does not call `next` has the last word. */
export class PromiseFlow<Context> {
  readonly #tasks: Middleware<Context>[] = []

  use(fn: Middleware<Context>): this {
    if (typeof fn !== 'function') throw new Error('promise need function to handle')
    this.#tasks.push(fn)
    return this
  }

  callback(): (context: Context) => Promise<unknown> {
    const run = async (context: Context, index: number): Promise<unknown> =>
      this.#tasks[index]?.(context, () => run(context, index + 1))
    return context => run(context, 0)
  }
}
