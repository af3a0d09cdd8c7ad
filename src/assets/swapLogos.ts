/** Marks of our own for exchanges and other wallets, as addresses that pictures take: a line drawing on a disc. */
export const SWAP_LOGOS = {
  zeroX: mark('#3F3F46', 'M7 13a3 3 0 0 1 6 0v6a3 3 0 0 1-6 0zM18 14l7 8M25 14l-7 8'),
  paraSwap: mark('#1F4FD8', 'M12 23V9h5a4 4 0 0 1 0 8h-5'),
  oneInch: mark('#2B3A55', 'M12 12l5-3v14M12 23h9'),
  openOcean: mark('#0B7FA8', 'M8 13q4-4 8 0t8 0M8 20q4-4 8 0t8 0'),
  kyberSwap: mark('#12886A', 'M12 9v14M21 9l-9 8M15 15l6 8'),
  odos: mark('#D9540B', 'M16 9a7 7 0 1 0 0 14 7 7 0 0 0 0-14z'),
  fly: mark('#7A3DDB', 'M12 23V9h9M12 16h7'),
  wrap: mark('#6A7587', 'M9 13h14l-4-4M23 19H9l4 4'),
  metaMask: mark('#D9690F', 'M9 22V10l7 8 7-8v12'),
  phantom: mark('#7566D6', 'M12 23V9h5a4 4 0 0 1 0 8h-5'),
} as const

/**
 * A function declaration is hoisted, so the table above can call it while the module loads; a
 * `const` arrow would throw there.
 */
function mark(color: string, lines: string): string {
  // The path is stroked, not filled, in a 32 by 32 box. With a stroke of 2.5 its points must stay
  // within 14.75 of the centre to keep on the disc.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="32" height="32" viewBox="0 0 32 32"><circle cx="16" cy="16" r="16" fill="${color}"/><path d="${lines}" fill="none" stroke="#fff" stroke-width="2.5" stroke-linecap="round" stroke-linejoin="round"/></svg>`
  // Unescaped, the # of a colour would start a fragment and cut the picture off.
  return `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`
}
