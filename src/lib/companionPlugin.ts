const builtIn = typeof __VELMORIA_COMPANION_ID__ === "undefined" ? "" : __VELMORIA_COMPANION_ID__;

/** What the companion plugin is called by in a server's lists of plugins. */
export const COMPANION_GUID = builtIn || "b7c9f2d4-5a1e-4c63-9f08-3e6d71a2c845";
