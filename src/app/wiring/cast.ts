/*
 * Joins casting to the app, in both directions. The operations are named here and their code is
 * imported on the first call, which is also when the tab's locks and the watch on the page's
 * storage are set up.
 */
import { loadedLater } from "../../lib/loadedLater";
import { createLatestTab } from "../../platform/createLatestTab";
import { pageStorage } from "../../platform/storage/pageStorage";
import { watchStorage } from "../../platform/storage/watchStorage";
import { tabLocks } from "../../platform/tabLocks";
import type { CastOperations } from "../../source/contract/cast";
import type { Feature } from "./Feature";

/** Sends titles to other devices, and lets other devices steer this one. */
export const cast = {
  flags: ["castDevices"],
  data: (context, { services, titles }) => ({
    operations: loadedLater<CastOperations>(
      {
        getCastDevices: true,
        castPlay: true,
        castSongs: true,
        castCommand: true,
        getCastState: true,
        remoteTarget: true,
      },
      async () =>
        (await import("../../features/cast/createCastApi")).createCastApi(context, {
          ...services,
          // Wrapped so that `titles()` is called with each request: while `data` runs, there are
          // no titles to be had yet.
          completeTitle: (id) => titles().completeTitle(id),
          locks: tabLocks(),
          latestTab: createLatestTab({ storage: pageStorage(), watch: watchStorage }),
        }),
    ),
  }),
  view: async () => (await import("./castView")).castView,
} satisfies Feature;
