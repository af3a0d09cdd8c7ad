/** What the app asks the system to draw its own parts in: keyboards, menus, scroll bars. "system" follows the device. */
export type AppearanceOverride = 'light' | 'dark' | 'system'
