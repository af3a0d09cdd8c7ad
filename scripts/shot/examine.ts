import {createRequire} from 'node:module'
import type {Page} from '@playwright/test'
import type axeCore from 'axe-core'

declare global {
  var axe: typeof axeCore
}

const AXE = createRequire(import.meta.url).resolve('axe-core/axe.min.js')
/** They are about web sites and mean nothing on a phone. */
const WEB_RULES = ['region', 'landmark-one-main', 'page-has-heading-one', 'document-title', 'heading-order']
const EXAMPLES = 3

/** What axe-core finds in the page: one line for each kind of fault, with the first few places. */
export async function examine(page: Page, theme: string): Promise<string[]> {
  if (!(await page.evaluate(() => 'axe' in globalThis))) await page.addScriptTag({path: AXE})
  const restore = await page.evaluateHandle(uncoverTexts)
  const faults = await page.evaluate(findFaults, WEB_RULES)
  await restore.evaluate(undo => undo())

  const places = new Map<string, string[]>()
  for (const {id, help, place, colours} of faults) {
    const detail = colours ? `${theme}, ${colours.fgColor} on ${colours.bgColor} is ${colours.contrastRatio}` : help
    const kind = `${id} (${detail})`
    places.set(kind, [...(places.get(kind) ?? []), place.slice(0, 70)])
  }
  return [...places].map(([kind, all]) => {
    const more = all.length > EXAMPLES ? ` and ${all.length - EXAMPLES} more` : ''
    return `${kind}: ${all.slice(0, EXAMPLES).join(' | ')}${more}`
  })
}

async function findFaults(skipped: string[]) {
  const rules = Object.fromEntries(skipped.map(rule => [rule, {enabled: false}]))
  const {violations} = await axe.run({rules, iframes: false, elementRef: true, resultTypes: ['violations']})
  return violations.flatMap(({id, help, nodes}) =>
    nodes.map(({element, html, any}) => ({
      id,
      help,
      place: element?.ariaLabel || element?.textContent || html.replace(/ (class|style)="[^"]*"/g, ''),
      colours: id === 'color-contrast' ? any[0]?.data : undefined,
    })),
  )
}

/**
 * axe-core does not judge the contrast of text under another element or on a gradient. So empty layers, such as the one
 * for toasts, are hidden, and a gradient counts as its first colour. Gives the function that undoes this.
 */
function uncoverTexts() {
  const changes = [...document.querySelectorAll('div')].flatMap(element => {
    const {backgroundColor, backgroundImage} = getComputedStyle(element)
    const firstColour = /gradient.*?(rgba?\(.*?\))/.exec(backgroundImage)?.[1]
    if (firstColour) return [{element, style: `background:${firstColour}`}]
    const content = '[role], svg, img, input, textarea, iframe'
    const isEmpty = !element.textContent && !element.matches(content) && !element.querySelector(content)
    return isEmpty && backgroundColor === 'rgba(0, 0, 0, 0)' ? [{element, style: 'visibility:hidden'}] : []
  })
  const rules = changes.map(({element, style}, index) => {
    element.dataset.examined = String(index)
    return `[data-examined="${index}"]{${style}!important}`
  })
  const sheet = document.createElement('style')
  sheet.textContent = `[data-examined] *{visibility:visible}${rules.join('')}`
  document.head.append(sheet)
  return () => {
    sheet.remove()
    for (const {element} of changes) delete element.dataset.examined
  }
}
