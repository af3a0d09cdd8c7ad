import type {FrameLocator} from '@playwright/test'

/** A sample dapp that is open in the wallet. */
export class Dapp {
  readonly origin: string
  readonly frame: FrameLocator

  constructor(origin: string, frame: FrameLocator) {
    this.origin = origin
    this.frame = frame
  }

  /** Where the page shows the answer to the last button. */
  get result() {
    return this.frame.locator('output')
  }

  press(button: string) {
    return this.frame.getByRole('button', {name: button, exact: true}).click()
  }

  /** Settles when the wallet has answered, so answer its sheet before awaiting this. A refusal is an answer too. */
  request(method: string, params?: unknown): Promise<{result?: unknown; error?: {code: number; message: string}}> {
    return this.frame.locator('body').evaluate(
      async (_, request) => {
        try {
          return {result: await Object(window).ethereum.request(request)}
        } catch (error) {
          const {code, message} = Object(error)
          return {error: {code, message}}
        }
      },
      {method, params},
    )
  }
}
