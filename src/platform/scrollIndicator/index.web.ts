/** A desktop's scroll bar takes room from the content. */
export const scrollIndicatorFloats = false
