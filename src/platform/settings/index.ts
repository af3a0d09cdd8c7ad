import settings from './settings.json' with {type: 'json'}

/** Build settings. `npm run settings` writes the file; scripts/settings.ts tells what each one is. */
export {settings}
