/*
 * Shows the airdrop buttons, which act through the wallet's visit.
 */
import {airdropButtons} from './buttons/airdropButtons'
import {startVisit} from './buttons/Visit'
import {showDapp} from './showDapp'

showDapp(startVisit, airdropButtons)
