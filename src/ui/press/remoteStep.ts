import type { RemoteKeyEvent } from "./remoteKeyEvent";

const KEY_DOWN = 0;

/** Which way a native remote's Left or Right steps: once when a short press ends, and at each repeat of a held one. */
export const remoteStep = ({ eventType, eventKeyAction }: RemoteKeyEvent): -1 | 1 | undefined => {
  const counts = eventType.startsWith("long") === (eventKeyAction === KEY_DOWN);
  if (!counts) return undefined;
  if (eventType === "left" || eventType === "longLeft") return -1;
  return eventType === "right" || eventType === "longRight" ? 1 : undefined;
};
