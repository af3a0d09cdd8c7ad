import built from './settings.json'

declare global {
  /** What the server of the page knows better than the build, such as the port of the local network. */
  var fernoSettings: Partial<typeof built> | undefined
}

export const settings = {...built, ...globalThis.fernoSettings}
