/** Round at the top. The lower corners lie on the edge of the screen, where the backdrop would show beside them. */
export const sheetShape = {
  overflow: 'hidden',
  borderRadius: 32,
  borderBottomLeftRadius: 0,
  borderBottomRightRadius: 0,
} as const
