/** Whether the app is a page that came over https: browsers keep those from everything that doesn't. */
export const isSecurePage = () => (globalThis as { location?: { protocol?: string } }).location?.protocol === "https:";
