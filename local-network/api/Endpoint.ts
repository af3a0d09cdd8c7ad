import type {Arguments} from './Arguments'

/** Gives the body of the reply. */
export type Endpoint = (args: Arguments) => unknown

/** Keys are a verb and a path. */
export type Endpoints = Record<`${'GET' | 'POST'} /${string}`, Endpoint>
