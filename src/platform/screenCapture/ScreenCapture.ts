/**
 * What a capture listener is told, and how listening ends.
 */
export interface ScreenCaptureEvent {
  isBeingCaptured: boolean
}

export interface Subscription {
  remove(): void
}
