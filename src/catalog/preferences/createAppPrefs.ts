import { APP_PREFS_ID, type AppPrefs } from "../../source/preferenceDocuments";
import { keepEqual } from "../../source/query/keepEqual";
import type { SourceContext } from "../../source/SourceContext";
import { createOwnDocument } from "./createOwnDocument";

/** What an administrator has fixed. Among the other entries are secrets, which no device keeps. */
const policyIn = (prefs: AppPrefs): AppPrefs =>
  Object.fromEntries(Object.entries(prefs).filter(([name]) => name.startsWith("policy")));

/** The preferences that this app shares with other clients of the server. */
export const createAppPrefs = (context: SourceContext) =>
  createOwnDocument<AppPrefs>(context, {
    id: APP_PREFS_ID,
    kept: policyIn,
    onChange(now, before = {}) {
      const known = policyIn(before);
      if (keepEqual(known, policyIn(now)) !== known) context.emit();
    },
  });
