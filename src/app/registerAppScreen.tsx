import {type ComponentType, createElement, type ReactNode, Suspense} from 'react'
import {DrawingBoundary} from '@/ui/components/DrawingBoundary'
import {LoadingScreen} from './LoadingScreen'
import {type LaterCode, useLaterCode} from './laterCode'

type Find<Props> = (code: LaterCode) => ComponentType<Props> | undefined

/** Stands for a screen of the later code. */
export function registerAppScreen(find: Find<object>): ComponentType {
  return registerPart(find, <LoadingScreen />)
}

/** Stands for a component of the later code. Until that has arrived, its place shows what waits there, or nothing. */
export function registerPart<Props extends object>(find: Find<Props>, waiting?: ReactNode): ComponentType<Props> {
  return props => (
    <Suspense fallback={waiting}>
      <Found find={find} props={props} />
    </Suspense>
  )
}

function Found<Props extends object>({find, props}: {find: Find<Props>; props: Props}) {
  const component = find(useLaterCode())
  return component ? <DrawingBoundary>{createElement(component, props)}</DrawingBoundary> : null
}
