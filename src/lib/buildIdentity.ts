/** "dev" for a build without a version. */
export const APP_VERSION = (typeof __VELMORIA_VERSION__ === "undefined" ? "" : __VELMORIA_VERSION__) || "dev";

export const APP_COMMIT = typeof __VELMORIA_COMMIT__ === "undefined" ? "" : __VELMORIA_COMMIT__;
