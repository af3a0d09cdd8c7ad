/** The names that the maker's SDK gives its events and our answers. */
export const UI_EVENT = 'UI_EVENT'
export const UI_REQUEST = {
  REQUEST_PIN: 'ui-request_pin',
  REQUEST_PASSPHRASE: 'ui-request_passphrase',
  CLOSE_UI_WINDOW: 'ui-close_window',
} as const
export const UI_RESPONSE = {RECEIVE_PIN: 'ui-receive_pin', RECEIVE_PASSPHRASE: 'ui-receive_passphrase'} as const
export const DEVICE = {CONNECT: 'device-connect', DISCONNECT: 'device-disconnect'} as const

/** Sent in place of a PIN, it has the device ask for the PIN on its own screen. */
export const PIN_ON_DEVICE = '@@ONEKEY_INPUT_PIN_IN_DEVICE'

/** The SDK does not throw: a failure is an answer too. */
export type SdkResult<Payload> =
  {success: true; payload: Payload} | {success: false; payload: {error: string; code?: string | number}}

export interface OneKeyDevice {
  connectId: string | null
  name: string
}

interface UiEvent {
  type: string
  payload?: {device?: Pick<OneKeyDevice, 'connectId'>}
}

type UiResponse =
  | {type: typeof UI_RESPONSE.RECEIVE_PIN; payload: string}
  | {type: typeof UI_RESPONSE.RECEIVE_PASSPHRASE; payload: {value: string; passphraseOnDevice: boolean; save: boolean}}

/** Names a key of the device. */
interface KeyParams {
  path: string
  /** Tells which hidden wallet is meant. It is not the passphrase. */
  passphraseState?: string
  /** Means the standard wallet, also on a device that asks for passphrases. */
  useEmptyPassphrase?: boolean
}

/** Quantities are hex text. An empty `to` creates a contract. */
export type EvmTransaction = Record<'to' | 'value' | 'gasLimit' | 'nonce' | 'data', string> & {chainId: number} & (
    | {gasPrice: string}
    | {maxFeePerGas: string; maxPriorityFeePerGas: string}
  )

type Fields = {name: string; type: string}[]

interface TypedDataParams {
  data: {
    types: {EIP712Domain: Fields; [name: string]: Fields}
    primaryType: string
    domain: object
    message: Record<string, unknown>
  }
  metamaskV4Compat: boolean
  /** Small models sign these two in place of the data. */
  domainHash: string
  messageHash: string
}

/** `connectId` is the Bluetooth id. `deviceId` comes from the device's features, and is another after a reset. */
export type KeyOnDevice<Params = unknown> = [connectId: string, deviceId: string, params: KeyParams & Params]

type KeyCall<Params, Payload> = (...key: KeyOnDevice<Params>) => Promise<SdkResult<Payload>>

/** What the wallet uses of the maker's SDK. Keys and signatures of messages are hex text without 0x. */
export interface OneKeySdk {
  /** False when it could not start. */
  init(settings: {debug: boolean; fetchConfig: boolean}): Promise<boolean>
  on(event: typeof UI_EVENT, listener: (event: UiEvent) => void): void
  on(event: (typeof DEVICE)[keyof typeof DEVICE], listener: (event: {device: OneKeyDevice}) => void): void
  uiResponse: (response: UiResponse) => void
  /** Makes the open call fail, and takes its question off the device. */
  cancel: (connectId?: string) => void
  searchDevices: () => Promise<SdkResult<OneKeyDevice[]>>
  getFeatures: (connectId: string) => Promise<SdkResult<{device_id: string | null}>>
  /** Nothing for a device that does not use passphrases. */
  getPassphraseState: (connectId: string) => Promise<SdkResult<string | undefined>>
  evmGetPublicKey: KeyCall<{showOnOneKey: boolean}, {node: {public_key: string; chain_code: string}}>
  evmSignTransaction: KeyCall<{transaction: EvmTransaction}, {r: string; s: string; v: string}>
  evmSignMessage: KeyCall<{messageHex: string}, {signature: string}>
  evmSignTypedData: KeyCall<TypedDataParams, {signature: string}>
}
