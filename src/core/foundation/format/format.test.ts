import {afterEach, beforeEach, describe, expect, it, onTestFinished, vi} from 'vitest'
import {URL as PhoneURL} from 'whatwg-url-minimum'
import {changeLanguage, t} from '@/i18n'
import * as address from './address'
import * as amounts from './amounts'
import * as numbers from './numbers'
import {canoicalizeDappUrl, safeGetOrigin, safeParseJSON, safeParseURL} from './safeParse'
import * as time from './time'

const {formatNum, formatNetworth, numFormat, abbreviateNumber, calcPercent} = numbers

describe('numbers', () => {
  it.each([
    [formatNum(1234.5678), '1,234.57'],
    [formatNum(1234.5), '1,234.5'],
    [formatNum(1000), '1,000'],
    [formatNum(1.005), '1.01'],
    [formatNum(0.00005), '<0.0001'],
    [formatNum(-0.00005), '<-0.0001'],
    [formatNum(2.5e9, 2, {prefix: '$'}), '$2.5B'],
    [formatNum(999999), '999,999'],
    [formatNum(1.5e15), '1,500T'],
    [formatNum(null), '-'],
    [formatNum('text'), '-'],
    [formatNum(0), '0'],
    [formatNum(0, 2, {trimFractionZero: false}), '0.00'],
    [numbers.formatAmount(1234.56789), '1,234.5679'],
    [numbers.formatAmount(12345.678), '12,345.68'],
    [numbers.formatAmount(1234567.8), '1,234,568'],
    [numbers.formatAmount(2.5e9), '2.5000B'],
    [numbers.formatAmount(1e9), '1B'],
    [numbers.formatAmount(0), '0.0000'],
    [numbers.formatAmount(0.5, true), '+0.5000'],
    [numbers.formatAmount(-0.5), '-0.5000'],
    [numbers.formatAmount(0.0001234567), '0.0001235'],
    [numbers.formatAmount(0.000001234567), '1.2346e-6'],
    [numbers.formatAmount(undefined), ''],
    [formatNetworth(0), '$0.00'],
    [formatNetworth(1234.5), '$1,234.50'],
    [formatNetworth(1234.5, true), '$1,234.5'],
    [formatNetworth(0.005), '<$0.01'],
    [formatNetworth(2.5e6), '$2,500,000'],
    [formatNetworth(1e9), '$1B'],
    [formatNetworth(2.5e9), '$2.50B'],
    [formatNetworth(-5), '-$5.00'],
    [numbers.formatPriceMainsite(1234.5), '$1,234.50'],
    [numbers.formatPriceMainsite(0.5), '$0.5000'],
    [numbers.formatPriceMainsite(0.00001234567), '$0.00001235'],
    [numbers.formatPriceMainsite(0.000001234567), '$1.2346e-6'],
    [numbers.splitNumberByStep(1e-18), '0.000000000000000001'],
    [numFormat(1234.5678), '1,234.57'],
    [numFormat(0.123456), '0.1235'],
    [numFormat(1.5e9), '1.5B'],
    [numFormat(2e9), '2B'],
    [numFormat(0, undefined, '$', true), '+$0'],
    [numFormat(null), '-'],
    [numFormat(-5), '-5'],
    [calcPercent(100, 150), '+50.00%'],
    [calcPercent(100, 50), '-50.00%'],
    [calcPercent(0, 5), '+100.00%'],
    [calcPercent(0, 0), '+0.00%'],
    [calcPercent(0, -5), '100.00%'],
    [calcPercent(100, 150, 1, false), '50.0%'],
    [calcPercent(-100, -50), '-50.00%'],
    [numbers.unreadCountFormat(0), '0'],
    [numbers.unreadCountFormat(5), '5'],
    [numbers.unreadCountFormat(150), '99+'],
    [numbers.unreadCountFormat(-3), ''],
    [numbers.unreadCountFormat('text'), ''],
    [numbers.numberToWords(0), 'zero'],
    [numbers.numberToWords(21), 'twenty one'],
    [numbers.numberToWords(105), 'one hundred five'],
    [numbers.numberToWords(1234), 'one thousand two hundred thirty four'],
    [numbers.numberToWords(10000), 'Number out of range'],
  ])('%s is %s', (text, expected) => expect(text).toBe(expected))

  it.each([
    [1234, '1.2K'],
    [1000, '1K'],
    [999, '1K'],
    [500, '500'],
    [12, '12'],
    [1.5e13, '15T'],
    [1e16, '10000T'],
    [-1234, '-1.2K'],
    [-1000, '-1.0K'],
    [0.0000001, '0'],
    [0, '0'],
    [null, null],
  ])('abbreviates %s to %s', (value, text) => expect(abbreviateNumber(value)).toBe(text))
})

describe('amounts of forms and approvals', () => {
  it.each([
    [amounts.formatAmount(1234.56789), '1,234.5679'],
    [amounts.formatAmount(-1.5), '-1.5'],
    [amounts.formatAmount('0.000012345678'), '0.00001235'],
    [amounts.formatAmount(1e-12), '<0.00000001'],
    [amounts.formatAmount(0), '0'],
    [amounts.formatTokenAmount('123456789012345678.5'), '123,456,789,012,345,678.5'],
    [amounts.formatTokenAmount('0.0000001', 6, true), '<0.000001'],
    [amounts.formatTokenAmount(1234567, 4, true), '1.23M'],
    [amounts.formatUsdValue(1234.5), '$1,234.50'],
    [amounts.formatUsdValue(0.004), '$0.0040'],
    [amounts.formatUsdValue(3e-15), '$<0.00000001'],
    [amounts.formatUsdValue(0), '$0.00'],
    [amounts.formatUsdValue(''), '-'],
    [amounts.formatSmallUsdValue(undefined), '$0'],
    [amounts.formatSmallUsdValue(0.004), '<$0.01'],
    [amounts.formatSmallUsdValue(-5), '<$0.01'],
    [amounts.formatSmallUsdValue(3.456), '$3.46'],
    [amounts.formatSmallUsdValue(10), '$10.00'],
    [amounts.formatSmallUsdValue(1234.56), '$1,235'],
    [amounts.formatSmallUsdValue(1_234_567), '$1.23M'],
    [amounts.formatPrice(0.5), '0.5000'],
    [amounts.formatPrice(1234.5), '1,234.50'],
    [amounts.formatGasHeaderUsdValue(1234.567), '$1234.57'],
    [amounts.intToHex(255), '0xff'],
  ])('%s is %s', (text, expected) => expect(text).toBe(expected))

  it.each([
    {typed: '1,5', amount: '1.5'},
    {typed: ',5', amount: '.5'},
    {typed: ' １．５', amount: '1.5'},
    {typed: '١٢٫٩', amount: '12.9'},
    {typed: '۰٫۵', amount: '0.5'},
    {typed: '\u200f१२.५\u200f', amount: '12.5'},
    {typed: '1\u200f23', amount: null},
    {typed: '\u202e123', amount: null},
    {typed: '١٫٢٣٤', amount: null},
    {typed: '25²', amount: null},
    {typed: '0,125', amount: '0.125'},
    {typed: '', amount: ''},
    {typed: '1,234', amount: null},
    {typed: '1,234.5', amount: null},
    {typed: '1e5', amount: null},
  ])('takes "$typed" for $amount', ({typed, amount}) => {
    const text = amounts.formatSpeicalAmount(typed)
    expect(amounts.ALLOWED_NUMBIC_INPUT.test(text) ? text : null).toBe(amount)
  })
})

describe('addresses', () => {
  const mixed = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed'

  it.each([
    [address.ellipsisAddress(mixed), '0x5aaeb6...1beaed'],
    [address.ellipsisAddress('1234567890123'), '1234567890123'],
    [address.ellipsisAddress('12345678901234'), '12345678...901234'],
    [address.formatAddressToShow(mixed), '0x5aaeb6...1beaed'],
    [address.formatAddressToShow(mixed, {length: 4}), '0x5aae...eaed'],
    [address.formatAddressToShow(mixed, {ellipsis: false}), mixed.toLowerCase()],
    [address.getAddressScanLink('https://x.example/tx/_s_', '0x1'), 'https://x.example/address/0x1'],
    [address.getAddressScanLink('https://x.example/transaction/_s_', '0x1'), 'https://x.example/address/0x1'],
    [address.getAddressScanLink('https://x.example', '0x1'), 'https://x.example'],
  ])('%s is %s', (text, expected) => expect(text).toBe(expected))

  it('refuses an address whose checksum shows a typing error', () => {
    const texts = [mixed, mixed.toLowerCase(), mixed.replace('5aA', '5aa'), mixed.slice(0, -1), 'name.eth']
    expect(texts.map(address.isValidHexAddress)).toEqual([true, true, false, false, false])
  })

  it('compares ignoring case, and nothing equals nothing', () => {
    expect(address.isSameAddress(mixed, mixed.toLowerCase())).toBe(true)
    expect(address.isSameAddress('', '')).toBe(false)
    expect(['0xAf', '0Xaf', '0x', 'af', 1].map(address.isStrictHexString)).toEqual([true, true, false, false, false])
  })
})

describe('times', () => {
  const now = new Date(2024, 0, 7, 15, 4).getTime()
  const seconds = now / 1000
  beforeEach(() => void vi.useFakeTimers({now}))
  afterEach(() => void vi.useRealTimers())

  it.each([
    [() => time.fromNow(seconds - 30, t), '1min'],
    [() => time.fromNow(seconds - 11100, t), '3hour 5min'],
    [() => time.fromNow(seconds - 7200, t), '2hour 0min'],
    [() => time.fromNow(seconds - 93780, t), '1day  2hour 3min'],
    [() => time.fromNowWithSecs(seconds - 30, t), '30sec'],
    [() => time.sinceTime(seconds - 300, t), '5min ago'],
    [() => time.sinceTime(seconds + 18_000, t), '1min ago'],
    [() => time.sinceTimeWithSecs(seconds + 18_000, t), '0sec ago'],
    [() => time.sinceTime(seconds - 2 * 86400, t), '2024/01/05 15:04'],
    [() => time.formatTimeReadable(90000), '1day'],
    [() => time.formatTimeReadable(7200), '2hrs'],
    [() => time.formatTimeReadable(150), '2mins'],
    [() => time.formatTimeReadable(0), '0sec'],
    [() => time.formatSeconds(45), '45 sec'],
    [() => time.formatSeconds(125), '2min 5sec'],
    [() => time.formatSeconds(120), '2min'],
    [() => time.calcGasEstimated(59.4, t), '~59sec'],
    [() => time.calcGasEstimated(90, t), '~2min'],
    [() => time.calcGasEstimated(1800, t), '>30 min'],
    [() => time.calcGasEstimated(undefined, t), undefined],
    [() => time.formatIntlTimestamp(now, t), 'Jan 7, 2024 at 3:04 PM'],
    [() => time.formatTimestamp(now - 15 * 3600_000, t), 'Today'],
    [() => time.formatTimestamp(now - 16 * 3600_000, t), 'Yesterday'],
    [() => time.formatTimestamp(now - 48 * 3600_000, t), 'Jan 5, 2024'],
  ])('%s gives %s', (format, text) => expect(format()).toBe(text))

  it('follow the language', async () => {
    await changeLanguage('de-DE')
    const texts = [
      time.sinceTime(seconds - 11100, t),
      time.sinceTime(seconds - 2 * 86400, t),
      time.formatIntlTimestamp(now, t),
      time.formatTimestamp(now - 48 * 3600_000, t),
      time.calcGasEstimated(1800, t),
      time.formatTimeReadable(150),
    ]
    await changeLanguage('en-US')
    expect(texts).toEqual([
      ...['vor 3 Std. 5 Min.', '05.01.2024 15:04', '07.01.2024, 15:04', '05.01.2024', '>30 Min.', '2 Min.'],
    ])
  })

  it('splits durations', () => {
    const span = {d: 1, h: 1, m: 1, s: 1}
    expect([time.getTimeSpan(90061.9), time.getTimeSpanByMs(90061999)]).toEqual([span, span])
    expect(time.getTimeSpan('text')).toEqual({d: 0, h: 0, m: 0, s: 0})
    expect(time.timeago(0, 5430500)).toEqual({hour: 1, minute: 30, second: 30.5})
  })
})

describe('what comes from outside', () => {
  it('never throws', () => {
    expect([safeParseJSON('{"a":1}'), safeParseJSON('{'), safeParseURL('a b')]).toEqual([{a: 1}, undefined, null])
    expect(canoicalizeDappUrl('no url')).toMatchObject({httpOrigin: '', hostname: '', urlInfo: null})
  })

  it('gives no two sites one origin', () => {
    const origins = ['https://A.example:443/x?y', 'chrome-extension://abc', 'about:ferno', 'data:text/html,1', 'x']
    expect(origins.map(safeGetOrigin)).toEqual(['https://a.example', ...origins.slice(1)])
    expect(canoicalizeDappUrl('data:text/html,1').httpOrigin).toBe('')
  })

  it.each([
    {kind: 'a Cyrillic letter', url: 'https://\u0430pple.com:8443/a?b'},
    {kind: 'an escaped letter', url: 'https://%D0%B0pple.com'},
    {kind: 'wide letters', url: 'https://\uff25xample.com'},
    {kind: 'an accent of its own', url: 'https://app.cafe\u0301.example'},
    {kind: 'a wide slash', url: 'https://bank.example\uff0f.evil.example'},
  ])('reads a host with $kind on a phone as a browser does', ({url}) => {
    const inBrowser = safeParseURL(url)
    vi.stubGlobal('URL', PhoneURL)
    onTestFinished(() => void vi.unstubAllGlobals())
    expect(safeParseURL(url)).toEqual(inBrowser)
  })

  it.each([
    ['https://app.site.example/a', 'site.example'],
    ['https://app.site.co.uk', 'site.co.uk'],
    ['http://127.0.0.1:8700', '127.0.0.1'],
  ])('the site of %s is %s', (url, site) => expect(canoicalizeDappUrl(url).secondaryDomain).toBe(site))
})
