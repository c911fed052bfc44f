/*
 * Goes through the owners of waiting saves, gets a client and a clock offset for each, and sends
 * their saves one by one through the same lanes that direct uploads use. Each is read again once
 * its turn comes, and removed only after it was sent.
 */
import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import { readClockOffset } from "../../../jellyfin/readClockOffset";
import { createSharedRun } from "../../../lib/createSharedRun";
import { isUnanswered } from "../../../lib/isUnanswered";
import type { OwnerKey } from "../../../session/ownerKey";
import type { SourceContext } from "../../../source/SourceContext";
import type { PendingRomSave, PendingSaves } from "./createPendingSaves";
import type { SaveLanes } from "./createSaveLanes";
import { createSaveRoutes } from "./createSaveRoutes";
import { sendPendingSave } from "./sendPendingSave";

type SaveFlushOptions = {
  pending: PendingSaves;
  inTurn: SaveLanes;
  clientForOwner: (owner: OwnerKey) => Promise<JellyfinClient | null>;
};

/** Sends the saves that wait on this device, the signed-in user's first. It never fails; what can't be sent stays. */
export const createSaveFlush = (context: SourceContext, { pending, inTurn, clientForOwner }: SaveFlushOptions) => {
  const routesOf = createSaveRoutes(context);

  const send = (client: JellyfinClient, found: PendingRomSave, clockOffset: number) =>
    inTurn(found, async () => {
      // The game may have gone on meanwhile, and saved anew.
      const save = await pending.again(found);
      if (!save) return;
      await sendPendingSave(save, { routes: routesOf(client), pending, clockOffset });
      // A save put meanwhile under the same key has another `at` and stays for the next run. The
      // `below` mark is put with the same `at`, so it doesn't keep a sent save here.
      if ((await pending.again(save))?.at === save.at) await pending.remove(save);
      context.emit(`games:saves:${save.romId}`);
    });

  return createSharedRun(async () => {
    try {
      const current = context.owner();
      const owners = await pending.owners();
      // With owners b and a, and a signed in, comparing b to a gives 1 - 0 = 1, so a goes first.
      for (const owner of [...owners].sort((one, other) => Number(other === current) - Number(one === current))) {
        const client = await clientForOwner(owner);
        if (!client) continue;
        // Without the server's clock the device's own times count as they are.
        const clockOffset = await readClockOffset(client).catch(() => 0);
        for (const save of await pending.all(owner)) {
          await send(client, save, clockOffset).catch((error) => {
            // A refusal concerns this save alone, and the next one gets its turn. No answer ends
            // the whole run, for other owners too.
            if (isUnanswered(error)) throw error;
          });
        }
      }
    } catch {
      // The next time will tell.
    }
  });
};
