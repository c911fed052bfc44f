import { createServerAdministration } from "./administration/createServerAdministration";
import { createLibraryReads } from "./library/createLibraryReads";
import { createMediaOperations } from "./media/createMediaOperations";
import { createNamedReads } from "./operations/createNamedReads";
import { createNamedWrites } from "./operations/createNamedWrites";
import { createPluginRoutes } from "./plugin/createPluginRoutes";
import { createConnection, type JellyfinClientOptions } from "./request/createConnection";
import { createItemSearch } from "./search/createItemSearch";
import { createAccountOperations } from "./users/createAccountOperations";
import { createPreferenceDocuments } from "./users/createPreferenceDocuments";

/**
 * One server, one device identity and, once signed in, one access token. Every request of the app goes through it.
 * Requests fail with a `JellyfinRequestError`, a `JellyfinTimeoutError` or the platform's network error.
 */
export const createJellyfinClient = (options: JellyfinClientOptions) => {
  const connection = createConnection(options);
  return {
    options: connection.options,
    get token() {
      return connection.token;
    },
    setAccessToken: connection.setAccessToken,
    request: connection.request,
    ...createLibraryReads(connection),
    ...createItemSearch(connection),
    ...createMediaOperations(connection),
    ...createPluginRoutes(connection),
    ...createAccountOperations(connection),
    ...createPreferenceDocuments(connection),
    ...createNamedReads(connection),
    ...createNamedWrites(connection),
    ...createServerAdministration(connection),
  };
};

export type JellyfinClient = ReturnType<typeof createJellyfinClient>;
