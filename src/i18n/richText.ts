import {i18n, type TextKey, type TextValues, t} from './index'

/** A run of words. With a `tag` they belong to the element of that number; without words it is only placed here. */
export interface RichTextPart {
  text: string
  tag?: number
}

const TAG = /<(\d+)>(.*?)<\/\1>|<(\d+)\/>/gs

/**
 * The parts of a text with numbered tags, in the order to show them. The text is split before its values go in: a
 * token that somebody names "<6>x</6>" must not become a link.
 */
export function richText(key: TextKey, values: TextValues = {}): RichTextPart[] {
  const template = t(key, {...values, skipInterpolation: true})
  return splitAtTags(template).map(part => ({...part, text: fill(part.text, values)}))
}

export function splitAtTags(template: string): RichTextPart[] {
  const parts: RichTextPart[] = []
  let end = 0
  for (const match of template.matchAll(TAG)) {
    const [whole, pair, words = '', single] = match
    if (match.index > end) parts.push({text: template.slice(end, match.index)})
    parts.push({tag: Number(pair ?? single), text: words})
    end = match.index + whole.length
  }
  if (end < template.length) parts.push({text: template.slice(end)})
  return parts
}

function fill(text: string, values: TextValues): string {
  return i18n.services.interpolator.interpolate(text, {...values}, i18n.language, {})
}
