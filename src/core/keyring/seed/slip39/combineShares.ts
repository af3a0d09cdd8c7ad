import {hmac} from '@noble/hashes/hmac.js'
import {sha256} from '@noble/hashes/sha2.js'
import {interpolate, type Point} from './interpolate'
import type {Share} from './share'

const SECRET_X = 255
const DIGEST_X = 254
const DIGEST_LENGTH = 4

/** The secret as the shares hold it, still encrypted with the passphrase. */
export type EncryptedSecret = Pick<Share, 'identifier' | 'extendable' | 'iterationExponent' | 'value'>

/** Fails unless the shares belong together and are enough. */
export function combineShares(shares: Share[]): EncryptedSecret {
  const [first] = shares
  if (!first) throw new Error('There are no shares')
  assertOneSecret(shares)

  const groups = [...new Set(shares.map(({groupIndex}) => groupIndex))]
  const points = groups.flatMap(x => {
    const members = shares.filter(({groupIndex}) => groupIndex === x)
    const threshold = members[0]?.memberThreshold ?? 0
    return members.length < threshold ? [] : {x, y: recover(threshold, members.map(toPoint))}
  })
  if (points.length < first.groupThreshold) throw new Error('There are not enough shares')

  const {identifier, extendable, iterationExponent} = first
  return {identifier, extendable, iterationExponent, value: recover(first.groupThreshold, points)}
}

/** Shares of different secrets would combine to a third one that nobody has ever used. */
export function assertOneSecret(shares: Share[]) {
  const common = ({identifier, extendable, iterationExponent, groupThreshold, groupCount, value}: Share) =>
    [identifier, extendable, iterationExponent, groupThreshold, groupCount, value.length].join()
  const members = shares.map(({groupIndex, memberIndex}) => `${groupIndex}/${memberIndex}`)
  const thresholds = new Set(shares.map(({groupIndex, memberThreshold}) => `${groupIndex}/${memberThreshold}`))
  const groups = new Set(shares.map(({groupIndex}) => groupIndex))

  if (new Set(shares.map(common)).size > 1 || thresholds.size > groups.size) {
    throw new Error('The shares do not belong together')
  }
  if (new Set(members).size < members.length) throw new Error('A share was given twice')
}

function toPoint({memberIndex, value}: Share): Point {
  return {x: memberIndex, y: value}
}

function recover(threshold: number, points: Point[]): Uint8Array {
  const used = points.slice(0, threshold)
  if (threshold === 1 && used[0]) return used[0].y

  const secret = interpolate(used, SECRET_X)
  const digest = interpolate(used, DIGEST_X)
  const expected = hmac(sha256, digest.subarray(DIGEST_LENGTH), secret)
  if (digest.subarray(0, DIGEST_LENGTH).some((byte, index) => byte !== expected[index])) {
    throw new Error('The shares do not give a valid secret')
  }
  return secret
}
