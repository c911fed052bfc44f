import { page } from "../../platform/page";
import { tabLocks } from "../../platform/tabLocks";
import type { CastOperations } from "../../source/contract/cast";
import type { Feature } from "./Feature";
import { loadedLater } from "./loadedLater";

/** Sends titles to other devices, and lets other devices steer this one. */
export const cast = {
  flags: ["castDevices"],
  data: (context, { services, titles }) => ({
    operations: loadedLater<CastOperations>(
      { getCastDevices: true, castPlay: true, castCommand: true, getCastState: true, remoteTarget: true },
      async () =>
        (await import("../../features/cast/createCastApi")).createCastApi(context, {
          ...services,
          completeTitle: (id) => titles().completeTitle(id),
          locks: tabLocks(),
          visible: () => page.document?.visibilityState !== "hidden",
        }),
    ),
  }),
  view: async () => (await import("./castView")).castView,
} satisfies Feature;
