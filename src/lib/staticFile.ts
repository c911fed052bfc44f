/** Where the files beside the build are served from. */
const STATIC_BASE = typeof __VELMORIA_STATIC_BASE__ === "undefined" ? "/" : __VELMORIA_STATIC_BASE__;

export const staticFile = (path: string) => STATIC_BASE + path;
