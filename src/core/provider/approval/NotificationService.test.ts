/*
 * Puts requests into the approval queue and checks how each one ends, which window shows it and
 * what stays in the signing history. Sheets are real but answered by `dismiss`, the history is a
 * plain map, and the clock is fake. A test calls `ask`, which notes the outcome in `ends` under
 * the request's name, then decides or closes the window, and lets `settled` run the pending
 * promises before it reads `ends`.
 */
import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {stats} from '@/core/foundation/reports/stats'
import {SheetApi} from '@/core/foundation/sheets/SheetApi'
import type {ReviewedPreExec} from '@/core/history/sent/txRecords'
import type {ApprovalData} from './ApprovalTask'
import {NotificationService} from './NotificationService'

const SITE = 'https://play.example'
const account = {address: '0xalice', type: 'HD Key Tree', brandName: 'HD Key Tree'}

let sheets: SheetApi
let service: NotificationService
let signing: Map<string, {explain?: ReviewedPreExec; nonce?: string}>
const opened = vi.fn()
const removed = vi.fn()

/** Answers as the host of the sheets does: whatever closes a sheet also reports it as dismissed. */
function dismiss(id: string) {
  removed(id)
  sheets.globalSheetModalEvents.emit('CLOSED', id)
  // When the service closes a window itself it has already let go of the id, so this event changes
  // nothing. When a test calls `dismiss` directly, the id is still the current one and the whole
  // queue is refused.
  sheets.globalSheetModalEvents.emit('DISMISS', id)
}

beforeEach(() => {
  // The fake clock also drives Date.now(), by which refusals and blocks grow old.
  vi.useFakeTimers()
  vi.clearAllMocks()
  sheets = new SheetApi()
  sheets.globalBottomSheetModalAddListener('CREATE', opened)
  sheets.globalBottomSheetModalAddListener('REMOVE', dismiss)
  signing = new Map()
  service = new NotificationService({
    preferenceService: {getFallbackAccount: () => account},
    transactionHistoryService: {
      // The id comes from the value of the transaction, so SignTx1 is found under signing-1. The
      // map keeps what it was given, which lets a test see that the nonce was left out.
      addSigningTx: rawTx => {
        signing.set(`signing-${rawTx.value}`, rawTx)
        return `signing-${rawTx.value}`
      },
      // No entry here says `isSubmitted`, so refusing a transaction removes its record.
      getSigningTx: id => ({id, rawTx: {chainId: 1, from: account.address}, ...signing.get(id)}),
      removeSigningTx: id => void signing.delete(id),
      removeAllSigningTx: () => signing.clear(),
    },
    sheets,
  })
})
afterEach(() => vi.useRealTimers())

/** How each request ended, by its name. */
const ends: Record<string, unknown> = {}
function ask(name: string, data: Partial<ApprovalData> = {}) {
  // Set before the request is made, so a result left by an earlier request of the same name cannot
  // pass for this one's.
  ends[name] = 'waits'
  const isTx = name.startsWith('SignTx')
  // Not awaited, since it settles only after a decision. The request still joins the queue during
  // this call, so the order of the calls to `ask` is the order of the queue.
  service
    .requestApproval({
      approvalComponent: name.replace(/\d$/, ''),
      origin: SITE,
      ...(isTx && {params: {data: [{chainId: 1, from: account.address, value: name.slice(-1), nonce: '0xff'}]}}),
      ...data,
    })
    .then(
      result => Object.assign(ends, {[name]: result}),
      error => Object.assign(ends, {[name]: `${error.code} ${error.message}`}),
    )
}
/**
 * As long as the service gives a sheet to close. Advancing asynchronously also lets promise
 * callbacks run.
 */
const settled = () => vi.advanceTimersByTimeAsync(300)
const BUSY = '4001 please request after current approval resolve'
const REJECTED = '4001 User rejected the request.'

describe('the queue', () => {
  it('takes signatures behind each other, and anything else only when it is empty', async () => {
    ask('SignTx1')
    ask('SignText')
    ask('Connect')
    // Goes in front, so the queue is now this screen, SignTx1, SignText. Connect was refused
    // because it cannot stand behind anything.
    ask('KeystoneHardwareWaiting', {isUnshift: true})
    await settled()
    expect(ends).toMatchObject({SignTx1: 'waits', SignText: 'waits', Connect: BUSY, KeystoneHardwareWaiting: 'waits'})
    expect(signing.get('signing-1')).not.toHaveProperty('nonce')
    expect(opened).toHaveBeenCalledOnce()

    // Each call settles whatever is first at that moment: the waiting screen gets the signature,
    // then SignTx1 gets the hash.
    service.resolveApproval('signature')
    service.resolveApproval('hash')
    await settled()
    expect(ends).toMatchObject({KeystoneHardwareWaiting: 'signature', SignTx1: 'hash', SignText: 'waits'})

    service.resolveApproval(null, true)
    ask('SignTx3')
    service.resolveApproval(null, true)
    // A refused transaction loses its record, as the third did. One that was approved keeps it,
    // because its signing is still to come.
    expect([...signing.keys()]).toEqual(['signing-1'])
    ask('Connect')
    ask('SignTx2')
    await settled()
    expect(ends).toMatchObject({SignText: '4001 User Cancel', Connect: 'waits', SignTx2: BUSY})
  })

  it('holds only so many approvals of one site, and still takes its waiting screen and those of others', async () => {
    // Of the site's 100 requests 20 are queued and 80 refused, while the app's own are not
    // counted. The waiting screen goes to the front and is exempt, which makes 21 for the site.
    for (let count = 0; count < 100; count++) {
      ask('SignText1')
      ask('SignText2', {origin: INTERNAL_REQUEST_ORIGIN})
    }
    ask('SignText3', {origin: 'https://other.example'})
    ask('PrivatekeyWaiting', {isUnshift: true})
    await settled()
    expect(service.approvals.filter(({data}) => data.origin === SITE)).toHaveLength(21)
    expect(ends).toMatchObject({
      SignText1: expect.stringMatching(/^-32005 /),
      SignText2: 'waits',
      SignText3: 'waits',
      PrivatekeyWaiting: 'waits',
    })
  })

  it('settles only the approval that is meant', async () => {
    ask('SignText', {approvalId: 'first'})
    ask('SignTypedData')
    service.resolveApproval('signature', false, 'first')
    // By now SignTypedData is first, so an answer that names the settled approval must not reach
    // it.
    service.resolveApproval('late', false, 'first')
    await service.rejectApproval('late', false, false, 'first')
    await settled()
    expect(ends).toMatchObject({SignText: 'signature', SignTypedData: 'waits'})
  })

  it('rejects everything when its window is closed', async () => {
    for (const name of ['SignTx1', 'SignTx2', 'SignText']) ask(name)
    dismiss(service.notifyWindowId ?? '')
    await settled()
    expect(ends).toMatchObject({SignTx1: REJECTED, SignTx2: REJECTED, SignText: REJECTED})
    expect([service.getApproval(), service.notifyWindowId, signing.size]).toEqual([null, null, 0])
  })

  it('closes the window with the last approval, and what arrives meanwhile has its own', async () => {
    ask('SignTx1')
    const rejection = service.rejectApproval('No', false, true)
    // Without this the lock taken for SignTx1 would keep SignText from opening a window. The old
    // window no longer counts, although its closing has not been awaited yet.
    service.unLock()
    ask('SignText')
    await settled()
    await rejection
    expect(ends).toMatchObject({SignTx1: '-32603 No', SignText: 'waits'})
    expect([removed.mock.calls.length, opened.mock.calls.length, signing.size]).toEqual([1, 2, 0])
    dismiss(service.notifyWindowId ?? '')
    await settled()
    expect(ends).toMatchObject({SignText: REJECTED})
  })

  it('opens a window at the end of a request for what had to wait without one', async () => {
    ask('Connect')
    service.resolveApproval('yes')
    dismiss(service.notifyWindowId ?? '')
    // The lock of the first request still holds, so this one is queued without a window until
    // unLock.
    ask('SignText')
    expect(opened).toHaveBeenCalledOnce()
    service.unLock()
    expect(opened).toHaveBeenCalledTimes(2)
    expect(service.notifyWindowId).not.toBeNull()
  })

  it.each([
    {way: 'refused', end: () => service.rejectApproval()},
    {way: 'dismissed', end: () => dismiss(service.notifyWindowId ?? '')},
  ])('tells whoever waits for the screen of a signature that was $way', async ({end}) => {
    const cancelled = vi.fn()
    service.on('cancel', cancelled)
    ask('LedgerHardwareWaiting', {approvalId: 'waiting'})
    end()
    // Checked before any promise runs: the event is emitted at once, and a single time in either
    // way.
    expect(cancelled).toHaveBeenCalledExactlyOnceWith('waiting')
    await settled()
  })
})

describe('a site that keeps asking', () => {
  const refuse = async (data?: Partial<ApprovalData>) => {
    ask('SignText', data)
    // Left unawaited because it may wait for the sheet to close, and the fake clock moves only in
    // the next step.
    void service.rejectApproval()
    await settled()
    service.unLock()
  }

  it.each([
    {when: 'at once', wait: 0},
    {when: 'late', wait: 70_000},
  ])('can be blocked for a minute after two refusals, $when', async ({wait}) => {
    await refuse()
    vi.advanceTimersByTime(30_000)
    await refuse()
    ask('SignText')
    expect(service.checkNeedDisplayBlockedRequestApproval()).toBe(true)
    // A block does not depend on the refusals still being recent: after 70 seconds they are stale,
    // and it must work all the same.
    vi.advanceTimersByTime(wait)
    service.blockedDapp()
    // The new request is refused by the block, and the one on screen by this call. Recording that
    // refusal must keep the time of the block.
    await refuse()
    // With the two waits of 300 ms, 55.6 seconds have passed at the first check, within the
    // minute. The 6 seconds after it make 61.6, and the site may ask again.
    vi.advanceTimersByTime(55_000)
    ask('SignText')
    await settled()
    expect(ends.SignText).toBe(REJECTED)
    vi.advanceTimersByTime(6000)
    ask('SignText')
    await settled()
    expect(ends.SignText).toBe('waits')
  })

  it('is blocked with all that it has asked for already', async () => {
    ask('SignTx1')
    ask('SignTx2')
    ask('SignTx3', {origin: 'https://other.example'})
    // Refuses SignTx2 only. SignTx1 is on screen and is left to the rejection that follows.
    service.blockedDapp()
    void service.rejectApproval()
    await settled()
    expect(ends).toMatchObject({SignTx1: REJECTED, SignTx2: REJECTED, SignTx3: 'waits'})
  })

  it.each([
    {what: 'refusals far apart', pause: 70_000, data: {}},
    {what: 'requests of the app itself', pause: 0, data: {origin: INTERNAL_REQUEST_ORIGIN}},
  ])('is not one for $what', async ({pause, data}) => {
    // With 70 seconds between them, the second refusal starts the count again at 1. Refusals of
    // the app's own requests are not recorded at all.
    await refuse(data)
    vi.advanceTimersByTime(pause)
    await refuse(data)
    vi.advanceTimersByTime(pause)
    ask('SignText', data)
    expect(service.checkNeedDisplayBlockedRequestApproval()).toBe(false)
  })
})

it('reports how the rehearsal of a decided transaction went', async () => {
  const report = vi.spyOn(stats, 'report').mockReturnValue()
  ask('SignTx1')
  // Stored after the request was queued, because the report reads the history at the moment of the
  // decision.
  signing.set('signing-1', {explain: {calcSuccess: true, pre_exec: {success: true}}})
  // The report is sent before the requester gets its answer, within this call, so nothing has to
  // settle first. The account is the fallback one, as the request names none.
  service.resolveApproval()
  expect(report).toHaveBeenCalledExactlyOnceWith('preExecTransaction', {
    type: 'HD Key Tree',
    category: 'Mnemonic',
    chainId: 'eth',
    success: true,
    createdBy: 'dapp',
    source: '',
    trigger: '',
  })
})
