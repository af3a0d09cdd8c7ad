import type {Endpoints} from '../Endpoint'

export const feedbackEndpoints: Endpoints = {
  // Nobody reads it here, but it must have a text.
  'POST /v1/feedback': args => ({is_success: Boolean(args.text('text'))}),
}
