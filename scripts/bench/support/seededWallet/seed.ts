export const PASSWORD = '11111111'
/** What the page says when it has finished. */
export const SEEDED = 'The wallet is there'
/** The saved balance of each address, in US dollars. */
export const BALANCE = 100
