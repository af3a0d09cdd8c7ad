/*
 * Runs the shop page, giving every press a visit from startVisit.
 */
import {shopButtons} from './buttons/shopButtons'
import {startVisit} from './buttons/Visit'
import {showDapp} from './showDapp'

showDapp(startVisit, shopButtons)
