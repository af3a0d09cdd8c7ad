/**
 * What a copied text may carry unseen: joiners, soft hyphens, marks of direction and of byte order. The mark that turns
 * letters round is none of them: where it stands, people have read another text.
 */
const INVISIBLE = /[\u00ad\u061c\u180e\u200b-\u200f\u202a-\u202d\u2060-\u206f\ufeff]/g

export function withoutInvisible(text: string): string {
  return text.replace(INVISIBLE, '')
}
