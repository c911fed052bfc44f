import { deviceStorage } from "../platform/storage/deviceStorage";
import type { Source } from "./contract/Source";

/** Parts of the app of which much is loaded, and that many never open. */
export type OpenedPart = "games" | "live" | "music";

const keyOf = (source: Source, part: OpenedPart) => {
  const { server = "", userId = "" } = source.getSession() ?? {};
  return `velmoria:${part}-opened:${server}|${userId}`;
};

/** Notes on this device that the user has opened a part of the app. */
export const noteOpened = async (source: Source, part: OpenedPart) => {
  try {
    await deviceStorage().setItem(keyOf(source, part), "1");
  } catch {
    // Only what is prepared ahead depends on it.
  }
};

export const wasOpened = async (source: Source, part: OpenedPart) => {
  try {
    return (await deviceStorage().getItem(keyOf(source, part))) === "1";
  } catch {
    return false;
  }
};
