import {type ComponentType, createElement, type ReactNode, Suspense} from 'react'
import {DrawingBoundary} from '@/ui/components/DrawingBoundary'
import {type LaterCode, useLaterCode} from './laterCode'
import {SignOfLife} from './SignOfLife'

type Find<Props> = (code: LaterCode) => ComponentType<Props> | undefined

/** Stands for a screen of the later code. */
export function registerAppScreen(find: Find<object>): ComponentType {
  return registerPart(find, <SignOfLife />)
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
