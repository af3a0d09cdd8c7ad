import {mkdirSync, writeFileSync} from 'node:fs'
import {dirname, resolve} from 'node:path'
import {encodeQR} from 'qr'
import {findChromium} from '../../scripts/chromium'

const SIDE = 480
/** Longer than the pause between two looks of the scanner. */
const FRAMES_PER_SECOND = 2

/** Each worker has a browser of its own, and so a film of its own. */
const film = resolve(process.env.FERNO_TEST_OUTPUT ?? '.local/test-runs', `camera-${process.pid}.y4m`)

/** For `test.use` at the top of a file: the browser has a camera that the app may use. */
export const withFakeCamera = {
  permissions: ['camera'],
  launchOptions: {
    executablePath: findChromium(),
    args: ['--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${film}`],
  },
}

/** Call it before the scanner opens. The camera then sees these QR codes in turn, over and over. */
export function showToCamera(...texts: string[]) {
  const header = Buffer.from(`YUV4MPEG2 W${SIDE} H${SIDE} F${FRAMES_PER_SECOND}:1 Ip A1:1 C420jpeg\n`)
  mkdirSync(dirname(film), {recursive: true})
  writeFileSync(film, Buffer.concat([header, ...texts.map(toFrame)]))
}

/** A byte of brightness for each point, then half as many bytes that say "no colour". */
function toFrame(text: string): Buffer {
  const rows = encodeQR(text, 'raw', {border: 4})
  const scale = Math.floor(SIDE / rows.length)
  const isDark = (point: number) => rows[Math.floor(point / SIDE / scale)]?.[Math.floor((point % SIDE) / scale)]
  const brightness = Uint8Array.from({length: SIDE * SIDE}, (_, point) => (isDark(point) ? 16 : 235))
  return Buffer.concat([Buffer.from('FRAME\n'), brightness, Buffer.alloc((SIDE * SIDE) / 2, 128)])
}
