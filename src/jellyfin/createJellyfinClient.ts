import { createServerAdministration } from "./administration/createServerAdministration";
import type { JellyfinClient, JellyfinClientOptions } from "./JellyfinClient";
import { createLibraryReads } from "./library/createLibraryReads";
import { createMediaOperations } from "./media/createMediaOperations";
import { createDirectCall } from "./operations/createDirectCall";
import { createNamedReads } from "./operations/createNamedReads";
import { createNamedWrites } from "./operations/createNamedWrites";
import { createPluginRoutes } from "./plugin/createPluginRoutes";
import { createConnection } from "./request/createConnection";
import { createRequest } from "./request/createRequest";
import { createItemSearch } from "./search/createItemSearch";
import { createAuthenticate } from "./users/authenticate";
import { createCheckToken } from "./users/checkToken";
import { createAccountOperations } from "./users/createAccountOperations";

export const createJellyfinClient = (options: JellyfinClientOptions): JellyfinClient => {
  const connection = createConnection(options);
  const request = createRequest(connection);
  const directCall = createDirectCall(request);

  return {
    options: connection.options,
    get token() {
      return connection.token;
    },
    setAccessToken: connection.setAccessToken,
    request,
    checkToken: createCheckToken(connection),
    authenticate: createAuthenticate(request),
    ...createLibraryReads(request),
    ...createItemSearch(request),
    ...createMediaOperations(connection, request),
    ...createPluginRoutes(connection, request),
    ...createAccountOperations(request),
    ...createNamedReads(directCall),
    ...createNamedWrites(directCall),
    ...createServerAdministration(request),
  };
};
