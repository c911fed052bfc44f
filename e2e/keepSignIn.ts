import type { BrowserContext } from "@playwright/test";
import type { SampleServer } from "../server/createSampleServer";

type Stored = { indexedDB?: { name: string }[] };

/** Answers of a server, which another one gives anew. */
const CACHE = "velmoria-query-cache";

/** Remembers who is signed in, and hands that to another browser and another sample server. */
export const keepSignIn = async (context: BrowserContext, server: SampleServer) => {
  const sessions = server.control.sessions();
  const { cookies, origins } = await context.storageState({ indexedDB: true });
  const kept = origins.map((origin) => {
    const databases = (origin as Stored).indexedDB?.filter(({ name }) => name !== CACHE);
    return { ...origin, ...(databases && { indexedDB: databases }) };
  });
  const text = JSON.stringify({ cookies, origins: kept });
  return async (other: BrowserContext, next: SampleServer) => {
    next.control.admit({ sessions });
    await other.setStorageState(JSON.parse(text.replaceAll(server.url, next.url)));
  };
};
