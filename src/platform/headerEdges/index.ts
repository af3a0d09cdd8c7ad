/** Header options that keep its buttons 16 points from the screen's edges. A phone's own header does so by itself. */
export const headerEdges: object = {}
