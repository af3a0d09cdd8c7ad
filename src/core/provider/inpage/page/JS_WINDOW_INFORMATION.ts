/*
 * Posts the page's title, address and icon to the app once, when it runs.
 */
import {postToApp} from './appChannel'
import {siteIcon, siteTitle} from './siteInfo'

postToApp({type: 'GET_TITLE_FOR_BOOKMARK', payload: {title: siteTitle(), url: location.href, icon: siteIcon()}})
