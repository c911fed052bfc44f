import type { FixAnswer } from "../../../../source/contract/serverSetup";
import { WHOLE_FORM } from "../../pluginForms/useSectionDraft";

/** What the plugin refuses, by field. */
export const errorsIn = (answer: Exclude<FixAnswer, { feature: unknown }>): Record<string, string> =>
  "errors" in answer ? answer.errors : { [WHOLE_FORM]: answer.error };
