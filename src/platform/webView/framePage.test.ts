/*
 * Hands `readReport` what a page could write, and expects an equal report back or undefined.
 */
import {expect, it} from 'vitest'
import {readReport} from './framePage'

const ORIGIN = 'https://shop.test'
const page = {url: `${ORIGIN}/`, title: 'Shop', loading: true}

// Rows without `isHeard` must be refused: nothing at all, a wrong type of value, an unknown
// `type`, an unreadable address, another origin.
it.each([
  {report: {type: 'start', page}, isHeard: true},
  {report: {type: 'message', data: '{}'}, isHeard: true},
  {report: null},
  {report: {type: 'message', data: {}}},
  {report: {type: 'start'}},
  {report: {type: 'other', page}},
  {report: {type: 'start', page: {...page, title: {}}}},
  {report: {type: 'start', page: {...page, url: 'nonsense'}}},
  {report: {type: 'start', page: {...page, url: 'https://bank.test/'}}},
])('reads $report from a page that may write anything', ({report, isHeard}) => {
  expect(readReport(report, ORIGIN)).toEqual(isHeard ? report : undefined)
})
