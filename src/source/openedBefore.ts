import { deviceStorage } from "../platform/storage/deviceStorage";
import { withoutProtocol } from "../session/serverAddress";
import type { Source } from "./contract/Source";
import type { DataOwner } from "./ownedDocuments";

/** Parts of the app of which much is loaded, and that many never open. */
const PARTS = ["games", "live", "music"] as const;

export type OpenedPart = (typeof PARTS)[number];

const keyFor = (part: OpenedPart, server: string, userId: string) => `velmoria:${part}-opened:${server}|${userId}`;

const keyOf = (source: Source, part: OpenedPart) => {
  const { server = "", userId = "" } = source.getSession() ?? {};
  return keyFor(part, server, userId);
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

export const forgetOpened = async ({ serverUrl, userId }: DataOwner) => {
  for (const part of PARTS) await deviceStorage().removeItem(keyFor(part, withoutProtocol(serverUrl), userId));
};
