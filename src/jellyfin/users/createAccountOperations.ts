import { ExpiredQuickConnectError, errorStatus } from "../errors";
import type { AccountOperations, SendRequest } from "../JellyfinClient";
import { jsonInit } from "../request/jsonInit";
import { withQuery } from "../request/serverPath";
import { AUTH_REQUEST_TIMEOUT_MS } from "./authenticate";
import { createPreferenceDocuments } from "./createPreferenceDocuments";

export const createAccountOperations = (request: SendRequest): AccountOperations => ({
  ...createPreferenceDocuments(request),
  quickConnectInitiate: () => request("/QuickConnect/Initiate", { method: "POST" }, AUTH_REQUEST_TIMEOUT_MS),
  quickConnectState: async (secret) => {
    try {
      return await request(withQuery("/QuickConnect/Connect", { Secret: secret }), undefined, AUTH_REQUEST_TIMEOUT_MS);
    } catch (error) {
      throw errorStatus(error) === 404 ? new ExpiredQuickConnectError() : error;
    }
  },
  quickConnectAuthenticate: (secret) =>
    request("/Users/AuthenticateWithQuickConnect", jsonInit({ Secret: secret }), AUTH_REQUEST_TIMEOUT_MS),
});
