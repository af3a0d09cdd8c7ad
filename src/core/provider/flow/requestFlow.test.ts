import {recoverMessageAddress, recoverTypedDataAddress, stringToHex} from 'viem'
import {afterEach, beforeAll, beforeEach, describe, expect, it, onTestFinished, vi} from 'vitest'
import {dappService, keyringService, notificationService, preferenceService, sessionService} from '@/core/container'
import {setCurrentAccountForDapp} from '@/core/dapps/setCurrentAccountForDapp'
import {openapi} from '@/core/foundation/api/openapi'
import {getChainList, updateChainStore} from '@/core/foundation/chains/chainRegistry'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {queryClient} from '@/core/foundation/query/queryClient'
import {globalSheetModalEvents} from '@/core/foundation/sheets/globalSheets'
import {emitSignComponentAmounted} from '@/core/keyring/apis/signEvent'
import {disconnectDapp} from '../apisDapp'
import {dappSendRequest, sendRequest} from '../inApp/sendRequest'
import {DAPP_METHODS} from '../methods/dappMethods'
import {alice, approvalOf, approve, ask, bob, connectSite, openWallet, SITE} from '../testRequests'

async function signerOf(message: string, signature: unknown): Promise<string> {
  const signer = await recoverMessageAddress({message, signature: `0x${String(signature).slice(2)}`})
  return signer.toLowerCase()
}

const TOKEN = `0x${'a'.repeat(40)}`
const OWN_LOGIN = `shop.example wants you to sign in with your Ethereum account:\n${alice.address}\n\nIt opens your gas account.`
const FREE_LOGIN = `Welcome! Signing in does not cost any gas\nAccount: ${alice.address}`

/** What the open pages of the site hear. */
const heard: unknown[] = []

beforeAll(async () => {
  await expect(ask('eth_requestAccounts')).rejects.toMatchObject({code: 4001, message: /at least one account/})
  expect(await ask('getProviderState')).toMatchObject({chainId: '0x1', isUnlocked: false, accounts: []})
  await openWallet()
  const page = {port: {postMessage: ({data}: {data: unknown}) => void heard.push(data)}}
  sessionService.getOrCreateSession(page).setProp({origin: SITE, name: '', icon: ''})
})
beforeEach(() => {
  connectSite()
  heard.length = 0
})
afterEach(async () => {
  queryClient.clear()
  await notificationService.clear()
  notificationService.clearLastRejectDapp()
})

describe('a site that is not connected', () => {
  const origin = 'https://new.example'
  afterEach(() => dappService.removeDapp(origin))

  it('learns nothing without being asked for, and is asked for once', async () => {
    expect(await ask('eth_accounts', [], origin)).toEqual([])
    expect(await ask('eth_chainId', [], origin)).toBe('0x1')
    expect(await ask('wallet_getPermissions', [], origin)).toEqual([])
    await expect(ask('eth_getFilterChanges', ['0x1'], origin)).rejects.toMatchObject({code: 4100})
    expect(notificationService.currentApproval).toBeNull()

    const connecting = ask('eth_requestAccounts', [], origin)
    const second = ask('eth_requestAccounts', [], origin)
    await expect(second).rejects.toMatchObject({code: -32001, message: 'Already processing connect. Please wait.'})
    await approve('Connect', {defaultChain: 'BSC', defaultAccount: bob})
    expect(await connecting).toEqual([bob.address])
    expect(await ask('eth_accounts', [], origin)).toEqual([bob.address])
    expect(await ask('getProviderState', [], origin)).toMatchObject({chainId: '0x38', accounts: [bob.address]})
  })

  it('learns the chain whatever it asked for, and pays on no other than the one that it saw', async () => {
    const page = {port: {postMessage: ({data}: {data: unknown}) => void heard.push(data)}}
    sessionService.getOrCreateSession(page).setProp({origin, name: '', icon: ''})
    onTestFinished(() => sessionService.deleteSession(page))
    // Many pages name no chain in a payment.
    const pay = () => ask('eth_sendTransaction', [{from: alice.address, to: bob.address, value: '0x1'}], origin)

    const refused = expect(pay()).rejects.toMatchObject({code: -32602, message: /chainId/})
    await approve('Connect', {defaultChain: 'BSC', defaultAccount: alice})
    await refused
    expect(heard).toEqual([
      {method: 'ferno_accountsChanged', params: [alice.address]},
      {method: 'ferno_chainChanged', params: {chainId: '0x38', networkVersion: '56'}},
    ])

    pay().catch(() => {})
    expect((await approvalOf('SignTx')).data.params).toMatchObject({data: [{chainId: 56}]})
  })

  it('may have a text signed at once, also if its check outlasts the sheet in which the person connects', async () => {
    const service = vi.spyOn(openapi, 'getGasAccountSignText').mockImplementation(async () => {
      globalSheetModalEvents.emit('DISMISS', String(notificationService.notifyWindowId))
      return {text: ''}
    })
    onTestFinished(() => service.mockRestore())
    const signing = ask('personal_sign', ['hello', alice.address], origin)
    await approve('Connect', {defaultAccount: alice})
    await approvalOf('SignText')
    expect(notificationService.notifyWindowId).not.toBeNull()
    await approve('SignText')
    expect(await signerOf('hello', await signing)).toBe(alice.address)
  })

  it('may ask again after a refusal', async () => {
    const refused = expect(ask('eth_requestAccounts', [], origin)).rejects.toMatchObject({code: 4001})
    await approvalOf('Connect')
    await notificationService.rejectApproval()
    await refused
    const connecting = ask('eth_requestAccounts', [], origin)
    await approve('Connect', {defaultAccount: alice})
    expect(await connecting).toEqual([alice.address])
  })
})

it.each([
  {method: 'toString', error: {code: -32601, message: "method [toString] doesn't has corresponding handler"}},
  {method: 'wallet_importAddress', error: {code: -32601}},
  {method: 'getCurrentAccount', error: {code: -32601}},
  {method: 'ethSignTypedData', params: [[], alice.address], error: {code: -32601}},
  {method: 'personal_Sign', params: ['hello', alice.address], error: {code: -32601}},
  ...[{data: '0x95ea7b3'}, {input: '0x95ea7b3'}, {data: '0xzz'}, {data: [9]}, {to: '0x1234'}, {to: 0}].map(fields => ({
    method: 'eth_sendTransaction',
    params: [{from: alice.address, ...fields}],
    error: {code: -32602, message: /^(data|to) should be/},
  })),
  {method: 'personal_sign', params: ['hello', bob.address], error: {code: -32602, message: /current address/}},
  {method: 'personal_sign', params: {message: 'hello'}, error: {code: -32602}},
  ...[
    stringToHex(`Log in to the gas account of ${alice.address}`),
    stringToHex(`Log in to your gas account.\n\n${alice.address}`),
    // Signed with a zero in front, which makes a line break of the first digit.
    stringToHex(`\nLog in to your gas account ${alice.address}`).replace('0x0', '0x'),
    `${stringToHex(`Log in to your gas account ${alice.address}`)}ff`,
  ].map(message => ({
    method: 'personal_sign',
    params: [message, alice.address],
    error: {message: /its gas account/},
  })),
  {method: 'eth_signTypedData_v4', params: [alice.address, {}], error: {message: /not a validate JSON string/}},
  {
    method: 'eth_signTypedData_v4',
    params: [alice.address, '{"domain":{"chainId":56}}'],
    error: {code: -32602, message: 'chainId should be same as current chainId'},
  },
  {method: 'eth_sendTransaction', params: [{from: bob.address}], error: {code: -32602, message: /current address/}},
  {
    method: 'eth_sendTransaction',
    params: [{from: alice.address, chainId: '0x38'}],
    error: {message: /current chainId/},
  },
  {method: 'eth_sendTransaction', params: [{from: alice.address, value: '100'}], error: {message: /value should be/}},
  {
    method: 'eth_sendTransaction',
    params: [{from: alice.address, value: `0x1${'0'.repeat(64)}`}],
    error: {message: /value should be/},
  },
  {
    method: 'eth_sendTransaction',
    params: [{from: alice.address, gasPrice: -1}],
    error: {message: /gasPrice should be/},
  },
  {method: 'wallet_switchEthereumChain', params: [], error: {message: 'params is required but got []'}},
  {method: 'wallet_switchEthereumChain', params: [{}], error: {message: 'chainId is required'}},
  {
    method: 'wallet_switchEthereumChain',
    params: [{chainId: '0xfffff'}],
    error: {code: 4902, message: /^Unrecognized chain ID "0xfffff". Try adding/},
  },
  {method: 'wallet_switchEthereumChain', params: [{chainId: '56'}], error: {code: 4902}},
  {
    method: 'wallet_addEthereumChain',
    params: [{chainId: '0xfffff', chainName: 'z'.repeat(10_000)}],
    error: {message: 'the request is too long'},
  },
])('refuses $method $params before anybody is asked', async ({method, params, error}) => {
  await expect(ask(method, params)).rejects.toMatchObject({
    ...error,
    message:
      error.message instanceof RegExp ? expect.stringMatching(error.message) : (error.message ?? expect.any(String)),
  })
  expect(notificationService.currentApproval).toBeNull()
})

it('switches chains for connected sites and tells their pages', async () => {
  expect(await ask('wallet_switchEthereumChain', [{chainId: '0x38'}])).toBeNull()
  expect(await ask('eth_chainId')).toBe('0x38')
  expect(await ask('wallet_addEthereumChain', [{chainId: 1}])).toBeNull()
  expect(heard).toEqual([
    {method: 'ferno_chainChanged', params: {chainId: '0x38', networkVersion: '56'}},
    {method: 'ferno_chainChanged', params: {chainId: '0x1', networkVersion: '1'}},
  ])
})

it('keeps a site on Ethereum that opened while its chain was missing from the published list', async () => {
  dappService.setChainId(SITE, 'BSC')
  const chains = getChainList('mainnet')
  updateChainStore({mainnetList: chains.filter(chain => chain.enum !== 'BSC')})
  expect(await ask('getProviderState')).toMatchObject({chainId: '0x1'})
  updateChainStore({mainnetList: chains})

  // Many pages name no chain in a payment.
  ask('eth_sendTransaction', [{from: alice.address, to: bob.address, value: '0x1'}]).catch(() => {})
  const {data} = await approvalOf('SignTx')
  expect(data.params).toMatchObject({data: [{chainId: 1}]})
})

it('shows a site no address whose key is gone, though a full disk has kept it connected with that', async () => {
  const deleted = {...alice, address: `0x${'9'.repeat(40)}`}
  const visited = 'https://visited.example'
  onTestFinished(() => dappService.removeDapp(visited))
  dappService.patchDapps({[SITE]: {currentAccount: deleted}, [visited]: {currentAccount: deleted}})
  preferenceService.setCurrentAccount(deleted)
  await keyringService.setLocked()
  await keyringService.submitPassword('password')
  expect(await ask('eth_accounts')).toEqual([])
  expect(preferenceService.getCurrentAccount()).toEqual(alice)
  // What a site has when it asks to connect is proposed for it.
  expect(dappService.getDapp(visited)?.currentAccount).toBeNull()
})

it('ends the connection for a site that asks for it, and tells its other pages', async () => {
  expect(await ask('wallet_revokePermissions', [])).toBeNull()
  expect(await ask('eth_accounts')).toEqual([alice.address])
  expect(await ask('wallet_revokePermissions', [{eth_accounts: {}}])).toBeNull()
  expect(await ask('eth_accounts')).toEqual([])
  expect(heard).toEqual([{method: 'ferno_accountsChanged', params: []}])
})

it('tells a site that the token it named was added', async () => {
  const watching = ask('wallet_watchAsset', {type: 'ERC20', options: {address: TOKEN}})
  await approve('AddAsset', {id: TOKEN, chain: 'eth', chainId: 1, symbol: 'GOLD', decimals: 18})
  expect(await watching).toBe(true)
  expect(preferenceService.getCustomizedToken()).toContainEqual({address: TOKEN, chain: 'eth'})
})

describe('a personal message', () => {
  it.each([
    {form: 'the message first', params: ['hello', alice.address], text: 'hello'},
    {form: 'the address first', params: [alice.address, 'hello'], text: 'hello'},
    {form: 'bytes', params: ['0x68656c6c6f', alice.address], text: 'hello'},
    {form: 'bytes without 0x', params: ['68656c6c6f', alice.address], text: 'hello'},
    {form: 'digits that are no whole bytes', params: ['12345', alice.address], text: '12345'},
    {form: "the site's own login", params: [OWN_LOGIN, alice.address], text: OWN_LOGIN},
    {form: 'a login that tells of gas and the account', params: [FREE_LOGIN, alice.address], text: FREE_LOGIN},
  ])('is read and signed: $form', async ({params, text}) => {
    const signing = ask('personal_sign', params)
    const {data} = await approve('SignText')
    expect(data).toMatchObject({origin: SITE, account: alice, params: {method: 'personal_sign'}})
    const signature = String(await signing)
    expect(await signerOf(text, signature)).toBe(alice.address)
    expect(await ask('personal_ecRecover', [text, signature])).toBe(alice.address)
    expect(dappService.getDapp(SITE)?.isSigned).toBe(true)
  })

  it('is refused if it logs in to the gas account, however the service words that, and not for speaking of one', async () => {
    const own = (nonce: string) => `Pay fees ahead as ${alice.address}. Nonce: ${nonce}`
    const service = vi.spyOn(openapi, 'getGasAccountSignText').mockResolvedValue({text: own('81c4')})
    onTestFinished(() => service.mockRestore())
    // A site can ask the service until a nonce has no digit.
    for (const nonce of ['7', 'feedbeef'])
      await expect(ask('personal_sign', [own(nonce), alice.address])).rejects.toMatchObject({
        message: /its gas account/,
      })

    const honest = `Log in to see the gas account of ${alice.address}`
    const signing = ask('personal_sign', [honest, alice.address])
    await approve('SignText')
    expect(await signerOf(honest, await signing)).toBe(alice.address)
  })

  it('is not shown if the wallet was locked while the service was asked about the text', async () => {
    const service = vi.spyOn(openapi, 'getGasAccountSignText').mockImplementation(async () => {
      await keyringService.setLocked()
      return {text: ''}
    })
    onTestFinished(async () => {
      service.mockRestore()
      await keyringService.submitPassword('password')
    })
    await expect(ask('personal_sign', ['hello', alice.address])).rejects.toMatchObject({code: 4001})
    expect(notificationService.currentApproval).toBeNull()
  })

  it('is refused with all others also while it is still being checked, but not if it comes later', async () => {
    let answer = (_text: {text: string}) => {}
    const checking = new Promise<{text: string}>(resolve => {
      answer = resolve
    })
    const service = vi.spyOn(openapi, 'getGasAccountSignText').mockReturnValue(checking)
    onTestFinished(() => service.mockRestore())
    const askToSign = (text: string) => ask('personal_sign', [text, alice.address]).catch(({message}) => message)

    ask('eth_sendTransaction', [{from: alice.address, to: bob.address}]).catch(() => {})
    const refused = askToSign('waits')
    await approvalOf('SignTx')
    notificationService.rejectAllApprovals()
    void askToSign('comes later')
    answer({text: ''})

    expect(await refused).toBe('User rejected the request.')
    expect(await approvalOf('SignText')).toMatchObject({data: {params: {data: ['comes later', alice.address]}}})
  })

  it('is signed by the account it was approved for', async () => {
    const signing = ask('personal_sign', ['hello', alice.address])
    await approvalOf('SignText')
    setCurrentAccountForDapp(SITE, bob)
    await approve('SignText')
    expect(await signerOf('hello', await signing)).toBe(alice.address)
  })

  it('is not signed for a site that was disconnected meanwhile', async () => {
    const signing = expect(ask('personal_sign', ['hello', alice.address])).rejects.toMatchObject({code: 4100})
    await approvalOf('SignText')
    disconnectDapp(SITE)
    expect(heard).toEqual([{method: 'ferno_accountsChanged', params: []}])
    await approve('SignText')
    await signing
  })
})

it('asks about a payment whose gas limit cannot be read, and finds one itself', async () => {
  const paying = ask('eth_sendTransaction', [{from: alice.address, to: bob.address, gas: '21000', gasLimit: 'auto'}])
  paying.catch(() => {})
  const {data} = await approvalOf('SignTx')
  expect(data.params?.data).toEqual([{from: alice.address, to: bob.address, chainId: 1}])
  await notificationService.rejectApproval()
})

it('hashes long typed data only to sign it, for a page can ask for any number of signatures at once', async () => {
  const askWithoutNumber = (note: string) => {
    const types = {Order: [{name: 'amount', type: 'uint8'}]}
    const data = {types, domain: {}, primaryType: 'Order', message: {amount: 'none', note}}
    return ask('eth_signTypedData_v4', [alice.address, JSON.stringify(data)])
  }
  await expect(askWithoutNumber('short')).rejects.toMatchObject({code: -32602})
  askWithoutNumber('z'.repeat(30_000)).catch(() => {})
  await approvalOf('SignTypedData')
})

it('signs typed data of each version', async () => {
  const types = {Mail: [{name: 'text', type: 'string'}]}
  const typedData = {types, primaryType: 'Mail', domain: {chainId: 1}, message: {text: 'hello'}} as const
  const signing = ask('eth_signTypedData_v4', [alice.address, JSON.stringify(typedData)])
  await approve('SignTypedData')
  const signature = String(await signing)
  const signer = await recoverTypedDataAddress({...typedData, signature: `0x${signature.slice(2)}`})
  expect(signer.toLowerCase()).toBe(alice.address)

  const fields = [{type: 'string', name: 'text', value: 'hello'}]
  const signingFields = ask('eth_signTypedData', [fields, alice.address])
  await approve('SignTypedData')
  expect(await signingFields).toMatch(/^0x[0-9a-f]{130}$/)
})

it.each([
  {type: 'bool', value: 1},
  {type: 'string', value: 1},
  {type: 'uint8', value: 300, isLegacy: true},
])('asks nobody about typed data that calls $value a $type', async ({type, value, isLegacy}) => {
  const field = {name: 'choice', type}
  const data = {types: {Vote: [field]}, primaryType: 'Vote', domain: {}, message: {choice: value}}
  const asking = isLegacy
    ? ask('eth_signTypedData', [[{...field, value}], alice.address])
    : ask('eth_signTypedData_v4', [alice.address, JSON.stringify(data)])
  asking.catch(() => {})
  await notificationService.clear()
  await expect(asking).rejects.toMatchObject({code: -32602})
})

it.each([
  {
    method: 'eth_signTypedData',
    paramsFor: (value: unknown) => [[{type: 'string', name: 'text', value}], alice.address],
  },
  {method: 'eth_signTypedData_v4', paramsFor: (message: unknown) => [alice.address, JSON.stringify({message})]},
])('refuses a short $method whose indents would fill megabytes on the sheet', async ({method, paramsFor}) => {
  const nested: unknown = JSON.parse('['.repeat(1000) + ']'.repeat(1000))
  const asking = ask(method, paramsFor(nested))
  asking.catch(() => {})
  await notificationService.clear()
  await expect(asking).rejects.toMatchObject({code: -32602, message: 'the request is too long'})
})

it.each([
  {name: 'personal_sign', params: ['hello', alice.address]},
  {name: 'eth_signTypedData', params: [[{type: 'string', name: 'text', value: 'hello'}], alice.address]},
  {name: 'eth_signTypedData_v4', params: [alice.address, '{}']},
  {name: 'eth_sendTransaction', params: [{from: alice.address}]},
] as const)('makes no signature for $name that nobody has approved', async ({name, params}) => {
  const request = {data: {method: name, params}, session: {origin: SITE, name: 'Shop', icon: ''}, account: alice}
  const refusal = {code: -32602, message: 'the request was not approved'}
  await expect(DAPP_METHODS[name].handler(request)).rejects.toMatchObject(refusal)
})

describe('a signature behind a waiting screen', () => {
  const outcomes = vi.fn()
  /** What the sheet resolves with for keyrings that take their time. */
  const handOver = {uiRequestComponent: 'PrivatekeyWaiting', $account: alice}
  beforeEach(() => {
    outcomes.mockReset()
    eventBus.on(EVENTS.SIGN_FINISHED, outcomes)
  })
  afterEach(() => void eventBus.off(EVENTS.SIGN_FINISHED, outcomes))

  it('is made once its screen is there, again on a retry, and reaches the page that asked', async () => {
    const signing = ask('personal_sign', ['hello', alice.address])
    await approve('SignText', handOver)
    const {data} = await approvalOf('PrivatekeyWaiting')
    expect(data).toMatchObject({account: alice, origin: SITE, approvalType: 'SignText'})
    // The screen of another request stands before it.
    const other = notificationService.requestApproval({approvalComponent: 'LedgerHardwareWaiting', isUnshift: true})
    emitSignComponentAmounted()
    await approve('LedgerHardwareWaiting')
    await other
    expect(outcomes).not.toHaveBeenCalled()
    emitSignComponentAmounted()
    await vi.waitFor(() => expect(outcomes).toHaveBeenCalledOnce())

    // What a page asks for meanwhile does not take the place of the request.
    await ask('eth_accounts')
    data.signAgain?.({retryUpdateType: 'origin'})
    emitSignComponentAmounted()
    await vi.waitFor(() => expect(outcomes).toHaveBeenCalledTimes(2))
    const [{success, data: signature}] = outcomes.mock.lastCall ?? [{}]
    expect(success).toBe(true)
    await approve('PrivatekeyWaiting', signature)
    expect(await signing).toBe(signature)
  })

  it('is never made for a request that was refused, whatever screen comes next', async () => {
    const refused = expect(ask('personal_sign', ['first', alice.address])).rejects.toMatchObject({code: 4001})
    await approve('SignText', handOver)
    await approvalOf('PrivatekeyWaiting')
    await notificationService.rejectApproval()
    await refused

    const second = ask('personal_sign', ['second', alice.address])
    await approve('SignText', handOver)
    await approvalOf('PrivatekeyWaiting')
    emitSignComponentAmounted()
    await vi.waitFor(() => expect(outcomes).toHaveBeenCalled())
    await approve('PrivatekeyWaiting', 'signed')
    expect(await second).toBe('signed')
    expect(await signerOf('second', outcomes.mock.calls[0]?.[0].data)).toBe(alice.address)
    expect(outcomes).toHaveBeenCalledOnce()
  })

  it('does not reach the next request when it comes after a refusal', async () => {
    let answer = (_signature: string) => {}
    const device = new Promise<string>(resolve => {
      answer = resolve
    })
    vi.spyOn(keyringService, 'signPersonalMessage').mockReturnValueOnce(device)
    const refused = expect(ask('personal_sign', ['first', alice.address])).rejects.toMatchObject({code: 4001})
    await approve('SignText', handOver)
    await approvalOf('PrivatekeyWaiting')
    emitSignComponentAmounted()
    await vi.waitFor(() => expect(keyringService.signPersonalMessage).toHaveBeenCalled())
    await notificationService.rejectApproval()
    await refused

    const second = ask('personal_sign', ['second', alice.address])
    await approve('SignText', handOver)
    await approvalOf('PrivatekeyWaiting')
    answer('0xlate')
    await new Promise(resolve => setTimeout(resolve))
    expect(outcomes).not.toHaveBeenCalled()
    await approve('PrivatekeyWaiting', 'signed')
    expect(await second).toBe('signed')
  })

  it('is told of its failure', async () => {
    const signing = ask('personal_sign', ['hello', alice.address])
    await approve('SignText', handOver)
    const {id} = await approvalOf('PrivatekeyWaiting')
    disconnectDapp(SITE)
    emitSignComponentAmounted()
    const failure = {success: false, errorMsg: expect.stringContaining('not been authorized')}
    await vi.waitFor(() => expect(outcomes).toHaveBeenCalledWith(failure, id))
    const refused = expect(signing).rejects.toMatchObject({code: 4001})
    await notificationService.rejectApproval()
    await refused
  })
})

it('hands on the signature that the owners of a Safe have completed already', async () => {
  const safe = {address: bob.address, type: 'Gnosis', brandName: 'Gnosis'}
  const request = {data: {method: 'personal_sign', params: ['hello', safe.address]}, account: safe}
  const signing = sendRequest({...request, session: INTERNAL_REQUEST_SESSION})
  await approve('SignText', '0xsafe')
  expect(await signing).toBe('0xsafe')
})

it('gives a built request back without sending it', async () => {
  const data = {method: 'eth_sendTransaction', params: [{from: alice.address}]}
  expect(await sendRequest({data, session: INTERNAL_REQUEST_SESSION}, true)).toBe(data)
})

it('asks to unlock first, once for each site, and answers locked pages with no account', async () => {
  await keyringService.setLocked()
  expect(await ask('eth_accounts')).toEqual([])
  const signing = ask('personal_sign', ['hello', alice.address])
  await expect(ask('eth_requestAccounts')).rejects.toMatchObject({
    code: -32001,
    message: 'Already processing unlock. Please wait.',
  })
  const {data} = await approvalOf(undefined)
  expect(data.lock).toBe(true)
  await keyringService.submitPassword('password')
  await approve(undefined)
  await approve('SignText')
  expect(await signing).toMatch(/^0x/)
})

it('asks nothing more for a page that was left while it waited for the password', async () => {
  await keyringService.setLocked()
  let isGone = false
  const session = {origin: SITE, name: 'Shop', icon: '', isGone: () => isGone}
  const data = {method: 'personal_sign', params: ['hello', alice.address]}
  const refused = expect(dappSendRequest({data, session})).rejects.toMatchObject({code: 4001})
  await approvalOf(undefined)
  isGone = true
  await keyringService.submitPassword('password')
  await approve(undefined)
  await refused
  expect(notificationService.currentApproval).toBeNull()
})
