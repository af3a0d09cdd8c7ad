/*
 * Builds one complete HTML page as a string from markdown, a colour palette and optional extra
 * rules. The palette is written into the built-in style, the extra rules follow in a style element
 * of their own, and the rendered markdown fills the single wrapper in the body. Nothing is kept
 * between calls, so a change of theme needs a new page.
 */
import MarkdownIt from 'markdown-it'
import type {ThemePalette} from '@/ui/theme/ThemeColors'

interface MarkdownRenderer {
  render(text: string): string
}

/** Raw HTML stays text: the markdown may come from a server. */
const defaultRenderer: MarkdownRenderer = new MarkdownIt({html: false, typographer: true})

const FONTS = `"SF Pro", Roboto, -apple-system, BlinkMacSystemFont, "Segoe UI", Oxygen-Sans, Ubuntu, Cantarell,
  "Helvetica Neue", sans-serif, "Apple Color Emoji", "Segoe UI Emoji", "Segoe UI Symbol"`

const WEBVIEW_BUILTIN_FONT_CSS = `:root { --default-font: ${FONTS}; font-family: var(--default-font); }`

/**
 * The position gives the heading level: index 2 is written as `h3 { font-size: 20px; }`.
 */
const HEADING_SIZES = [36, 32, 20, 16, 14, 12]

export interface MarkdownSource {
  markdown: string
  /**
   * A renderer passed here replaces the default one with its options, so it decides for itself
   * what happens to raw HTML.
   */
  markdownit?: MarkdownRenderer
  /** Rules that win over the built-in ones. */
  htmlInnerStyle?: string
}

/**
 * At equal specificity the later style element wins, so the order of the two must stay. An
 * undefined or empty `htmlInnerStyle` adds no second element.
 */
export function makeMarkdownPage(source: MarkdownSource, colors: ThemePalette): string {
  const {markdown, markdownit = defaultRenderer, htmlInnerStyle} = source
  return `<!DOCTYPE html>
<html>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1.0">
<style>${getMarkdownPageStyle(colors)}</style>
${htmlInnerStyle ? `<style>${htmlInnerStyle}</style>` : ''}
</head>
<body><div class="md-wrapper">${markdownit.render(markdown)}</div></body>
</html>`
}

function getMarkdownPageStyle(colors: ThemePalette): string {
  return `${WEBVIEW_BUILTIN_FONT_CSS}
html { overflow-x: hidden; overflow-y: auto; }
html, body { margin: 0; background: ${colors['neutral-bg-1']}; -webkit-user-select: none; user-select: none; }
.md-wrapper {
  color: ${colors['neutral-title-1']}; font-size: 16px; font-weight: 600;
  text-align: left; padding-left: 20px; overflow: hidden;
}
li, p, a, blockquote, pre, code, img {
  color: ${colors['neutral-body']}; font-family: var(--default-font);
  font-size: 14px; font-weight: 400; line-height: 24px;
}
h1, h2, h3, h4, h5, h6 { font-weight: 600; margin: 0; }
${HEADING_SIZES.map((size, index) => `h${index + 1} { font-size: ${size}px; }`).join('\n')}
ul, ol, li { margin-left: 0; padding-left: 0; }
ul { list-style: disc inside; }
ol { list-style: decimal inside; }`
}
