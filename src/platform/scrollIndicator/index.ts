/** A scroll indicator lies over the content, so it may come and go without moving anything. */
export const scrollIndicatorFloats: boolean = true
