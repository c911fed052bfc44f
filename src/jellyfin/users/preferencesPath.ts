import type { PreferencesDocument } from "../JellyfinClient";
import { serverPath, withQuery } from "../request/serverPath";

export const preferencesPath = ({ id = "velmoria-web", userId, client }: PreferencesDocument): string =>
  withQuery(serverPath`/DisplayPreferences/${id}`, { userId, client });
