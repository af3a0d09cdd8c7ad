import {useSafeSizes} from './useSafeSizes'

type Sizes<Name extends string> = Readonly<Record<Name, number>>

/** Sizes that reach the bottom of the screen, with and without Android's system bar, which lies over the app. */
export function useSafeAndroidBottomSizes<Name extends string>(sizes: Sizes<Name>) {
  const {androidOnlyBottomOffset: offset} = useSafeSizes()
  return {
    safeSizes: mapSizes(sizes, size => size + offset),
    cutOffSizes: offset ? mapSizes(sizes, size => Math.max(0, size - offset)) : sizes,
    androidBottomOffset: offset,
  }
}

function mapSizes<Name extends string>(sizes: Sizes<Name>, change: (size: number) => number): Sizes<Name> {
  const changed: Record<Name, number> = {...sizes}
  for (const name in changed) changed[name] = change(changed[name])
  return changed
}
