/*
 * Builds the one address under which a preference document is both read and saved.
 */
import { serverPath, withQuery } from "../request/serverPath";

export type PreferencesDocument = { id?: string; userId: string; client: string };

export const preferencesPath = ({ id = "velmoria-web", userId, client }: PreferencesDocument): string =>
  withQuery(serverPath`/DisplayPreferences/${id}`, { userId, client });
