/*
 * Gives a fixed salt, so that every launch is the same.
 */
import type {LaunchProperties} from './LaunchProperties'

export type {LaunchProperties} from './LaunchProperties'

export async function launchProperties(): Promise<LaunchProperties> {
  return {vorrinCode: 'launch-salt-of-node'}
}
