/** A failure as the remote API tells it: in the body of a reply. */
export class ApiError extends Error {
  readonly code: number
  readonly status: number

  constructor(message: string, {code = 400, status = 200} = {}) {
    super(message)
    this.code = code
    this.status = status
  }
}
