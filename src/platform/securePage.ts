/** Whether a browser refuses this page what it allows those alone that came over https, or from the device itself. */
export const needsHttps = () => (globalThis as { isSecureContext?: boolean }).isSecureContext === false;

/** Whether the app is a page that came over https: browsers keep those from everything that doesn't. */
export const isSecurePage = () => (globalThis as { location?: { protocol?: string } }).location?.protocol === "https:";
