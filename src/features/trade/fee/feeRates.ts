/*
 * Holds the fee rates to display, as finished text with the percent sign, in one list for each
 * kind of trade.
 */
import {APP_LOGO_URI} from '@/assets/appLogo'
import {SWAP_LOGOS} from '@/assets/swapLogos'
import type {TradeType} from '@/core/trade/slippage'

export const FERNO_FEE_RATE = '0.25%'

interface WalletFee {
  name: string
  logo: string
  rate: string
  isOwn?: boolean
}

const METAMASK = {name: 'MetaMask', logo: SWAP_LOGOS.metaMask, rate: '0.875%'}
const PHANTOM = {name: 'Phantom', logo: SWAP_LOGOS.phantom, rate: '0.85%'}
const FERNO = {name: 'Ferno Wallet', logo: APP_LOGO_URI, rate: FERNO_FEE_RATE, isOwn: true}

/**
 * The lists are in display order. Record makes the compiler ask for a list whenever TradeType
 * gains a member.
 */
export const WALLET_FEES: Record<TradeType, readonly WalletFee[]> = {
  swap: [METAMASK, PHANTOM, FERNO],
  bridge: [METAMASK, FERNO],
}
