const DESKTOP_WIDTH = 1440

/** Android's web view has no desktop mode. This script gives a page a desktop's width, shrunk to fit the screen. */
export function writeDesktopViewport(screenWidth: number): string {
  const width = Math.max(screenWidth, DESKTOP_WIDTH)
  return `(() => {
  document.querySelector('meta[name=viewport]')?.remove()
  const content = 'width=${width}, initial-scale=${screenWidth / width}'
  document.head.append(Object.assign(document.createElement('meta'), {name: 'viewport', content}))
})();true;`
}
