/** Names as a stranger may choose them. */
export const LONG = 'Visit claim-your-reward.example now to receive the airdrop that is waiting for you'
export const RIGHT_TO_LEFT = 'عملة ذهبية'
export const MIRRORED = '\u202eCDSU'
