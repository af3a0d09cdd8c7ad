import {type ComponentType, createElement, Suspense, use} from 'react'

type Loader<Props> = () => Promise<ComponentType<Props>>

/** Code that loads once, when somebody first asks for it. */
class LazyComponent<Props extends object> {
  readonly #loader: Loader<Props>
  #loading: Promise<ComponentType<Props>> | undefined
  loaded: ComponentType<Props> | undefined

  constructor(loader: Loader<Props>) {
    this.#loader = loader
  }

  load(): Promise<ComponentType<Props>> {
    this.#loading ??= this.#start()
    return this.#loading
  }

  async #start() {
    try {
      this.loaded = await this.#loader()
      return this.loaded
    } catch (error) {
      failedLoads.add(() => {
        this.#loading = undefined
      })
      throw error
    }
  }
}

const byName = new Map<string, {loaded: unknown; load: () => Promise<unknown>}>()
const failedLoads = new Set<() => void>()

interface Registration<Props> {
  loader: Loader<Props>
  /** For `preload`. */
  name?: string
}

/** A component whose code loads when it is first shown, or earlier by `preload`. Until then its place is empty. */
export function registerAppScreen<Props extends object>({loader, name}: Registration<Props>): ComponentType<Props> {
  const code = new LazyComponent(loader)
  if (name) byName.set(name, code)
  return props => (
    <Suspense fallback={null}>
      <Loaded code={code} props={props} />
    </Suspense>
  )
}

function Loaded<Props extends object>({code, props}: {code: LazyComponent<Props>; props: Props}) {
  return createElement(code.loaded ?? use(code.load()), props)
}

export async function preload(names: readonly string[]): Promise<void> {
  const missing = names.flatMap(name => byName.get(name) ?? []).filter(code => !code.loaded)
  await Promise.all(missing.map(code => code.load()))
}

/** Code that could not be loaded is asked for again when it is shown next. */
export function retryFailedLoads() {
  for (const forget of failedLoads) forget()
  failedLoads.clear()
}
