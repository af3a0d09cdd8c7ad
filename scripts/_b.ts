// Runs two benches in turn and prints name, ratio and milliseconds, loading not included.
for (const f of ['writeTokens', 'readTokens']) { const m = await import(`./bench/${f}`); const t = performance.now(); console.log(m.name, await m.run(), performance.now()-t) }
