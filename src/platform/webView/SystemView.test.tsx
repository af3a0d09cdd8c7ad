// @vitest-environment happy-dom
import {render} from '@testing-library/react'
import {type Ref, useImperativeHandle} from 'react'
import {expect, it, vi} from 'vitest'
import {SystemView} from './SystemView'
import type {WebViewProps} from './WebViewProps'

const page = vi.hoisted(() => ({
  injectJavaScript: vi.fn(),
  openWindow: (_event: {nativeEvent: {targetUrl: string}}) => {},
}))

vi.mock('react-native', () => import('react-native-web'))
vi.mock('./PageHost', () => ({PageHost: ({children}: {children: React.ReactNode}) => children}))
vi.mock('react-native-webview', () => ({
  WebView({ref, onOpenWindow}: {ref: Ref<unknown>; onOpenWindow: typeof page.openWindow}) {
    useImperativeHandle(ref, () => page)
    page.openWindow = onOpenWindow
    return null
  },
}))

it('opens a new window in its own place, unless somebody takes it or the guard refuses', () => {
  const open = (props: WebViewProps) => {
    page.injectJavaScript.mockClear()
    const {unmount} = render(<SystemView {...props} />)
    for (const targetUrl of ['', 'https://shop.test/', 'javascript:steal()', 'music://song/1'])
      page.openWindow({nativeEvent: {targetUrl}})
    unmount()
    return page.injectJavaScript.mock.calls.flat()
  }
  expect(open({})).toEqual(['location.href = "https://shop.test/";true;'])
  const guard = vi.fn(() => false)
  expect(open({onShouldStartLoadWithRequest: guard})).toEqual([])
  expect(guard).toHaveBeenCalledWith({url: 'music://song/1'})
  expect(guard).not.toHaveBeenCalledWith({url: ''})
  const onOpenWindow = vi.fn()
  expect(open({onOpenWindow})).toEqual([])
  expect(onOpenWindow).toHaveBeenCalledTimes(3)
})
