import {postToApp} from './appChannel'
import {siteTitle} from './siteInfo'

const AFTER_CHANGE = 100
const AFTER_REPORT = 500

/** Pages that change their address without loading tell the app about it. */
for (const name of ['pushState', 'replaceState'] as const) {
  const change = history[name]
  history[name] = (...state) => {
    setTimeout(report, AFTER_CHANGE)
    return change.apply(history, state)
  }
}
window.onpopstate = report

function report() {
  postToApp({type: 'NAV_CHANGE', payload: {url: location.href, title: siteTitle()}})
  setTimeout(() => postToApp({type: 'GET_HEIGHT', payload: {height: pageHeight()}}), AFTER_REPORT)
}

function pageHeight() {
  const heights = [...document.querySelectorAll('html, body')].flatMap(({clientHeight, scrollHeight}) => [
    clientHeight,
    scrollHeight,
  ])
  return Math.max(...heights)
}
