import type { ExtensionOperations } from "../../source/contract/extensions";
import type { Feature } from "./Feature";
import { loadedLater } from "./loadedLater";

/** What administrators see and do of their server, and what its plugins add to the app. */
export const administration = {
  data: (context) => ({
    operations: loadedLater<ExtensionOperations>(
      { getExtensions: true, getExtensionView: true, runExtensionAction: true, fileTicket: true },
      async () => (await import("../../admin/createExtensionsApi")).createExtensionsApi(context),
    ),
  }),
} satisfies Feature;
