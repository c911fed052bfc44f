/*
 * Builds a token store over the given credentials, with a prefix that sets its entries apart.
 */
import type { CredentialStore } from "../../../platform/credentials/types";
import { createTokenStore } from "../../../session/createTokenStore";

const SECRET_SERVICE_PREFIX = "velmoria.secret.";

/** Passwords, in the platform's credential store. */
export const createSecretStore = (credentials: CredentialStore) => createTokenStore(credentials, SECRET_SERVICE_PREFIX);
