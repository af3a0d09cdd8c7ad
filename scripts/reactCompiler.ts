import {transformAsync} from '@babel/core'
import type {Logger} from 'babel-plugin-react-compiler'
import type {Plugin} from 'vitest/config'

/** Whether the compiler could find a component or a hook of the app in a file. */
export function mayHoldReact(path: string, source: string): boolean {
  if (!/(^|\/)src\/.*\.tsx?$/.test(path) || /\.test\.|node_modules/.test(path)) return false
  return path.endsWith('x') || /\buse[A-Z]/.test(source)
}

/** Runs the React compiler alone: types and JSX stay as they are. */
export function compileReact(path: string, source: string, logger?: Logger) {
  return transformAsync(source, {
    filename: path,
    babelrc: false,
    configFile: false,
    sourceMaps: true,
    parserOpts: {plugins: path.endsWith('x') ? ['typescript', 'jsx'] : ['typescript']},
    plugins: [['babel-plugin-react-compiler', {logger}]],
  })
}

/** Tests get hooks as the app does. A hook that reads something changeable behind React's back differs between the two. */
export const reactCompiler: Plugin = {
  name: 'react-compiler',
  enforce: 'pre',
  async transform(source, path) {
    if (!mayHoldReact(path, source)) return undefined
    const result = await compileReact(path, source)
    return result?.code ? {code: result.code, map: result.map} : undefined
  },
}
