/** Begins the name of every table of an entity. */
export const APP_DB_PREFIX = 'ferno_'
