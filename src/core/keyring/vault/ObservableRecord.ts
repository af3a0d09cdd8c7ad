type Listener<T> = (state: T) => void

/** A record that tells its subscribers about every change. */
export class ObservableRecord<T extends object> {
  readonly #listeners = new Set<Listener<T>>()
  #state: T

  constructor(state: T) {
    this.#state = state
  }

  getState(): Readonly<T> {
    return this.#state
  }

  /** A subscriber that fails, because it could not store the record, undoes the change. */
  updateState(changes: Partial<T>) {
    const before = this.#state
    this.#state = {...before, ...changes}
    try {
      for (const listener of this.#listeners) listener(this.#state)
    } catch (error) {
      this.#state = before
      throw error
    }
  }

  subscribe(listener: Listener<T>): () => void {
    this.#listeners.add(listener)
    return () => this.#listeners.delete(listener)
  }
}
