import { APP_PREFS_ID, type AppPrefs } from "../../source/preferenceDocuments";
import type { SourceContext } from "../../source/SourceContext";
import { createOwnDocument } from "./createOwnDocument";

/** The preferences that this app shares with other clients of the server. */
export const createAppPrefs = (context: SourceContext) =>
  createOwnDocument<AppPrefs>(context, {
    id: APP_PREFS_ID,
    onChange: (_now, before) => before && context.emit(),
  });
