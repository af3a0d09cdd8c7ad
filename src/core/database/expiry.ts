/** How long rows count as fresh, in milliseconds: tokens, NFTs and DeFi positions. */
export const ASSET_EXPIRED_TIME = 600_000
export const BALANCE_EXPIRED_TIME = 180_000
export const CEX_EXPIRED_TIME = 86_400_000
/** How soon after a transaction was sent its sender's assets are to be fetched again. */
export const PENDGING_TIME = 10_000
