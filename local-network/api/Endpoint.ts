import type {Arguments} from './Arguments'

/** Gives the body of the reply. The login is that of a gas account, empty if the caller sent none. */
export type Endpoint = (args: Arguments, login: string) => unknown

/** Keys are a verb and a path. */
export type Endpoints = Record<`${'GET' | 'POST'} /${string}`, Endpoint>
