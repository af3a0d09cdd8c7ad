import {spawn} from 'node:child_process'
import {delimiter, resolve} from 'node:path'

const PROGRAMS = resolve('node_modules/.bin')

interface Options {
  env?: Record<string, string>
}

/** Starts a program, by preference one that a package brings, and shows what it prints. It ends with this process. */
export function start(program: string, args: readonly string[], {env = {}}: Options = {}) {
  const path = [PROGRAMS, process.env.PATH].join(delimiter)
  const running = spawn(program, args, {
    stdio: ['ignore', 'inherit', 'inherit'],
    env: {...process.env, PATH: path, ...env},
  })
  const stop = () => void running.kill()
  process.on('exit', stop)
  running.on('exit', () => process.off('exit', stop))
  return running
}

/** Gives the exit code. */
export function run(program: string, args: readonly string[], options?: Options): Promise<number> {
  return new Promise((resolve, reject) => {
    const running = start(program, args, options)
    running.on('error', reject)
    running.on('exit', code => resolve(code ?? 1))
  })
}
