/** The family names under which the weights of the app's typeface are made known to the platform. */
export interface FontFamilies {
  regular: string
  medium: string
  bold: string
  heavy: string
  /** Accepts any weight. */
  system: string
}
