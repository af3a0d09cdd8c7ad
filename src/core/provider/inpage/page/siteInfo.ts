/** What the site calls itself. */
export function siteTitle(): string {
  const named = ['meta[property="og:site_name"]', 'meta[name="title"]']
    .map(meta => document.querySelector<HTMLMetaElement>(`head > ${meta}`)?.content)
    .find(Boolean)
  return named || document.title
}

export function siteIcon(): string | undefined {
  const link =
    document.querySelector<HTMLLinkElement>('head > link[rel="shortcut icon"]') ??
    [...document.querySelectorAll<HTMLLinkElement>('head > link[rel="icon"]')].find(({href}) => href)
  return link?.href
}
