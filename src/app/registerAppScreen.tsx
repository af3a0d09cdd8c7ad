import {type ComponentType, createElement, Suspense} from 'react'
import {DrawingBoundary} from '@/ui/components/DrawingBoundary'
import {type LaterCode, useLaterCode} from './laterCode'

type Find<Props> = (code: LaterCode) => ComponentType<Props> | undefined

/** Stands for a component of the later code. Until that has arrived, its place is empty. */
export function registerAppScreen<Props extends object>(find: Find<Props>): ComponentType<Props> {
  return props => (
    <Suspense fallback={null}>
      <Found find={find} props={props} />
    </Suspense>
  )
}

function Found<Props extends object>({find, props}: {find: Find<Props>; props: Props}) {
  const component = find(useLaterCode())
  return component ? <DrawingBoundary>{createElement(component, props)}</DrawingBoundary> : null
}
