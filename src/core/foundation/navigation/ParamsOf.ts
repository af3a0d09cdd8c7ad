import type {RootName, RouteOf, StackName} from './RootNames'
import type {RouteParams} from './RouteParams'

/** What a route takes. A stack takes the screen to show, with that screen's parameters. */
export type ParamsOf<Name extends RootName> = Name extends StackName
  ? ScreenIn<Name> | undefined
  : Name extends keyof RouteParams
    ? OptionalIfEmpty<RouteParams[Name]>
    : Record<string, never> | undefined

/** The parameters as the last argument of a call. */
export type ParamsArgument<Name extends RootName> =
  undefined extends ParamsOf<Name> ? [params?: ParamsOf<Name>] : [params: ParamsOf<Name>]

/** The routes of a stack that open without parameters. */
export type PlainRouteOf<Stack extends StackName> = {
  [Name in RouteOf<Stack>]: undefined extends ParamsOf<Name> ? Name : never
}[RouteOf<Stack>]

type OptionalIfEmpty<Params> = Record<never, never> extends Params ? Params | undefined : Params

type ScreenIn<Stack extends StackName> =
  | {[Name in RouteOf<Stack>]: {screen: Name; params: ParamsOf<Name>}}[RouteOf<Stack>]
  // With `pop` the stack goes back to the screen if it holds it already.
  | {screen: PlainRouteOf<Stack>; params?: undefined; pop?: boolean}
