/*
 * Tells the app what there is for administering a server: the operations that join the Source, the
 * parts drawn in other screens, and a screen of its own. The code behind them is reached through
 * dynamic imports, so this module stays small enough to be loaded with the app. An operation is
 * there by name from the start, and the first call of one loads the code of its group.
 */
import { loadedLater } from "../../lib/loadedLater";
import type { RouteOf } from "../../navigation/routes/Route";
import { deviceStorage } from "../../platform/storage/deviceStorage";
import { PLUGIN_REPOSITORY } from "../../session/runtimeConfig";
import type { AdminOperations } from "../../source/contract/administration";
import type { ExtensionOperations } from "../../source/contract/extensions";
import type { ServerSetup } from "../../source/contract/serverSetup";
import { type Feature, type FeatureData, screen } from "./Feature";

/** What administrators see and do of their server, and what its plugins add to the app. */
export const administration = {
  flags: ["adminPanel"],
  // Runs without loading a group: it only hands `context` and the means on to the loaders. The
  // names are listed because the code that has them isn't there yet when the Source is put
  // together. Each of the three groups has a loader of its own, so asking for the server's status
  // doesn't run the one for the setup. `serverSetup` stays an object of its own in the Source,
  // while the methods of the other two are spread beside it.
  data: (
    context,
    { pictures, services },
  ): FeatureData<AdminOperations & ExtensionOperations & { serverSetup: ServerSetup }> => ({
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
        async () => (await import("../../features/admin/createAdminApi")).createAdminApi(context, pictures),
      ),
      ...loadedLater<ExtensionOperations>(
        { getExtensions: true, getExtensionView: true, runExtensionAction: true, fileTicket: true },
        async () => (await import("../../features/admin/createExtensionsApi")).createExtensionsApi(context),
      ),
      serverSetup: loadedLater<ServerSetup>(
        {
          kept: true,
          check: true,
          prefs: true,
          dismissCard: true,
          setNotNow: true,
          installCompanion: true,
          inUse: true,
          restart: true,
          waitForServer: true,
          folders: true,
          scan: true,
          scanProgress: true,
          createLibrary: true,
          applyFix: true,
        },
        async () =>
          (await import("../../features/admin/setup/service/createServerSetup")).createServerSetup(context, {
            storage: deviceStorage,
            refreshCapabilities: services.capabilities.refreshCapabilities,
            repositoryUrl: PLUGIN_REPOSITORY,
          }),
      ),
    },
  }),
  // Imported apart from `data`, so the operations can be had without the components.
  view: async () => (await import("./administrationView")).administrationView,
  screens: {
    admin: screen(
      async () => (await import("../../features/admin/AdminScreen")).AdminScreen,
      ({ tab, section }: RouteOf<"admin">) => ({ tab, section }),
    ),
  },
} satisfies Feature;
