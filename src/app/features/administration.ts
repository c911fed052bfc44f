/*
 * Describes the administration feature to the app: its flag, its operations, its screen and its
 * view. The operations come in two groups over the same context, each with an import of its own,
 * so a call to one group doesn't load the other. The screen and the view are imported apart from
 * them as well.
 */
import type { RouteOf } from "../../navigation/routes/Route";
import type { AdminOperations } from "../../source/contract/administration";
import type { ExtensionOperations } from "../../source/contract/extensions";
import { type Feature, type FeatureData, screen } from "./Feature";
import { loadedLater } from "./loadedLater";

/** What administrators see and do of their server, and what its plugins add to the app. */
export const administration = {
  flags: ["adminPanel"],
  // loadedLater makes its functions from the names in these tables, before the code behind them is
  // there. An operation that is missing from its table wouldn't exist at run time, which is why
  // the type asks for each key of the group.
  data: (context, { pictures }): FeatureData<AdminOperations & ExtensionOperations> => ({
    operations: {
      ...loadedLater<AdminOperations>(
        {
          getAdminStatus: true,
          getAdminSessions: true,
          stopAdminSession: true,
          messageAdminSession: true,
          getAdminMetrics: true,
          getPluginSettings: true,
          savePluginSettings: true,
        },
        async () => (await import("../../admin/createAdminApi")).createAdminApi(context, pictures),
      ),
      ...loadedLater<ExtensionOperations>(
        { getExtensions: true, getExtensionView: true, runExtensionAction: true, fileTicket: true },
        async () => (await import("../../admin/createExtensionsApi")).createExtensionsApi(context),
      ),
    },
  }),
  view: async () => (await import("./administrationView")).administrationView,
  screens: {
    admin: screen(
      async () => (await import("../../admin/AdminScreen")).AdminScreen,
      ({ tab, section }: RouteOf<"admin">) => ({ tab, section }),
    ),
  },
} satisfies Feature;
