import {type ChildProcess, spawn} from 'node:child_process'
import {createRequire} from 'node:module'
import {dirname, join} from 'node:path'

const START_TIMEOUT = 60_000
const STOP_TIMEOUT = 10_000
const require = createRequire(import.meta.url)

export interface Anvil {
  url: string
  stop(): Promise<void>
}

/** Starts an EVM node on a free port. With a state file it goes on from where the last one stopped. */
export async function startAnvil({chainId, stateFile}: {chainId: number; stateFile?: string}): Promise<Anvil> {
  const args = ['--port', '0', '--host', '127.0.0.1', '--chain-id', String(chainId), '--accounts', '0']
  if (stateFile) args.push('--state', stateFile, '--state-interval', '10')
  const child = spawnTied(programPath(), args)
  try {
    const port = await readPort(child)
    return {url: `http://127.0.0.1:${port}`, stop: () => stop(child)}
  } catch (error) {
    await stop(child)
    throw error
  }
}

/** The package's own launcher is a second process between this one and the node: take the program itself. */
function programPath() {
  const chip = process.arch === 'x64' ? 'amd64' : process.arch
  const folder = dirname(require.resolve(`@foundry-rs/anvil-${process.platform}-${chip}/package.json`))
  return join(folder, 'bin', process.platform === 'win32' ? 'anvil.exe' : 'anvil')
}

/**
 * The node must not outlive this process, however that ends. A shell therefore waits at a pipe that closes with this
 * process, while the node takes the shell's own place and thereby its process id. It is detached so that Ctrl-C reaches
 * only this process, which then lets the node save its state in peace.
 */
function spawnTied(program: string, args: string[]): ChildProcess {
  if (process.platform === 'win32') return spawn(program, args, {stdio: ['ignore', 'pipe', 'pipe']})
  const script = '(cat <&3 >/dev/null 2>&1; kill $$ 2>/dev/null) >/dev/null 2>&1 & exec "$0" "$@" 3<&-'
  return spawn('/bin/sh', ['-c', script, program, ...args], {
    detached: true,
    stdio: ['ignore', 'pipe', 'pipe', 'pipe'],
  })
}

function readPort(child: ChildProcess) {
  return new Promise<number>((resolve, reject) => {
    let output = ''
    const fail = (reason: string) => {
      clearTimeout(timer)
      reject(new Error(`the node did not start: ${reason}\n${output}`))
    }
    const timer = setTimeout(() => fail(`no answer in ${START_TIMEOUT} ms`), START_TIMEOUT)
    const read = (text: Buffer) => {
      output += text
      const port = /Listening on 127\.0\.0\.1:(\d+)/.exec(output)?.[1]
      if (!port) return
      clearTimeout(timer)
      child.stdout?.off('data', read).resume()
      resolve(Number(port))
    }
    child.stdout?.on('data', read)
    child.stderr?.on('data', text => {
      output = `${output}${text}`.slice(-2000)
    })
    child.once('error', error => fail(error.message))
    child.once('exit', code => fail(`it ended with code ${code}`))
  })
}

async function stop(child: ChildProcess) {
  if (child.pid !== undefined && child.exitCode === null && child.signalCode === null) {
    const ended = new Promise(resolve => child.once('exit', resolve))
    const timer = setTimeout(() => child.kill('SIGKILL'), STOP_TIMEOUT)
    child.kill('SIGINT')
    await ended
    clearTimeout(timer)
  }
  for (const pipe of child.stdio) pipe?.destroy()
}
