/**
 * Pads the containers of the header's left and right buttons.
 */
export const headerEdges: object = {
  headerLeftContainerStyle: {paddingLeft: 16},
  headerRightContainerStyle: {paddingRight: 16},
}
