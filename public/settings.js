// Gives the page an empty settings object as a global.
globalThis.fernoSettings = {}
