import type { ExtensionRow } from "../../../source/contract/extensions";
import type { RequestState } from "../../../source/contract/requests";

/** How an administrator sees at once where a request stands. */
export const REQUEST_LIGHTS: Readonly<Record<RequestState, ExtensionRow["led"]>> = {
  requested: "warn",
  approved: "ok",
  downloading: "ok",
  available: "ok",
  declined: "off",
  failed: "bad",
};
