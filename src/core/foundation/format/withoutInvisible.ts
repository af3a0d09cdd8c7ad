/** What a copied text may carry unseen: joiners, soft hyphens, marks of direction and of byte order. */
const INVISIBLE = '\u00ad\u061c\u180e\u200b-\u200f\u202a-\u202d\u2060-\u206f\ufeff'
/** Shows all that follows it back to front. */
const REVERSING = '\u202e'
const ANYWHERE = new RegExp(`[${INVISIBLE}${REVERSING}]`, 'g')
const AROUND = new RegExp(`^[\\s${INVISIBLE}]+|[\\s${INVISIBLE}]+$`, 'g')

export function withoutInvisible(text: string): string {
  return text.replace(ANYWHERE, '')
}

/**
 * Takes only what stands harmlessly around a text, white space too. The reversing mark, and any mark of direction within
 * an address or amount, has shown other digits than it holds. So it stays, and the text is refused.
 */
export function trimInvisible(text: string): string {
  return text.replace(AROUND, '')
}
