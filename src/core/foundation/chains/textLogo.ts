const ESCAPES: Record<string, string> = {'&': '&amp;', '<': '&lt;', '>': '&gt;'}

/** A picture for a chain that has none: the start of its name in a grey circle. */
export function textLogo(name: string): string {
  const text = [...name]
    .slice(0, 3)
    .map(character => ESCAPES[character] ?? character)
    .join('')
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="32" height="32" viewBox="0 0 32 32"><circle cx="16" cy="16" r="16" fill="#6A7587"/><text x="16" y="16" dominant-baseline="central" text-anchor="middle" font-family="sans-serif" fill="white" font-size="12" font-weight="400">${text}</text></svg>`
  return `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`
}
