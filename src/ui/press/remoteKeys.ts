import type { RemoteKeyListener } from "./remoteKeyEvent";

export type { RemoteKeyEvent, RemoteKeyListener } from "./remoteKeyEvent";

/** Remotes of native TVs only: in browsers a remote's keys arrive as key events of the page. */
export const addRemoteListener = (_listener: RemoteKeyListener) => ({ remove: () => {} });
