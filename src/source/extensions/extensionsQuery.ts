import { query } from "../query/query";

/** What the server's plugins add to the admin panel. */
export const extensionsQuery = (adminPanel: boolean) =>
  query({ key: "admin:extensions", deps: [adminPanel], load: (source) => source.getExtensions() });
