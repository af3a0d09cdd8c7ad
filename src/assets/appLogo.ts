/** The app's own logo. */
export const APP_LOGO_SVG = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><rect width="64" height="64" rx="16" fill="#4C65FF"/><path d="M22 48V16h22v7H30v7h12v7H30v11z" fill="#fff"/></svg>`

/** As an address that pictures take. */
export const APP_LOGO_URI = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(APP_LOGO_SVG)}`
