import type { RomSaveList } from "../../../source/contract/gameSaves";
import type { PendingRomSave, PendingSaves } from "./createPendingSaves";
import type { SaveRoutes } from "./createSaveRoutes";
import { isNewest, sameBytes } from "./newestSave";

type Means = {
  routes: SaveRoutes;
  pending: Pick<PendingSaves, "put">;
  /** What to add to this device's times to have the server's. */
  clockOffset: number;
};

const byServerClock = (save: PendingRomSave, { clockOffset }: Means) => ({ ...save, at: save.at + clockOffset });

const sendResume = async (save: PendingRomSave, { resume }: RomSaveList, means: Means) => {
  const { routes } = means;
  // There is one resume point, and each takes the place of an older one.
  if (resume && !isNewest(byServerClock(save, means), resume)) return;
  await routes.upload(save.romId, { kind: "resume" }, save.data);
  // The picture isn't worth another try.
  if (save.shot) await routes.upload(save.romId, { kind: "resume-shot" }, save.shot).catch(() => {});
};

const sendSave = async (save: PendingRomSave, list: RomSaveList, means: Means) => {
  const { routes, pending } = means;
  const { romId, data, name } = save;
  const upload = () => routes.upload(romId, { kind: "save" }, data, name);
  /** Brings back the account's newer save, which ours has pushed among the earlier ones. */
  const liftAgain = async (updatedAt: number, { history }: RomSaveList) => {
    const newer = history.find((earlier) => earlier.updatedAt === updatedAt);
    if (newer) await routes.restore(romId, newer.version);
  };

  if (!list.save) return upload();
  const account = { updatedAt: list.save.updatedAt, data: await routes.read(romId, { kind: "save" }) };
  if (sameBytes(account.data, data)) {
    // It has arrived before. If the connection broke right after that, the newer one still lies below it.
    if (save.below !== undefined) await liftAgain(save.below, list);
    return;
  }
  if (isNewest(byServerClock(save, means), account)) return upload();
  await pending.put({ ...save, below: account.updatedAt });
  await upload();
  await liftAgain(account.updatedAt, await routes.list(romId));
};

/**
 * Brings a save that was kept on this device into its account. Another device may have saved since: then the newer one
 * stays, and this one joins the earlier saves.
 */
export const sendPendingSave = async (save: PendingRomSave, means: Means) => {
  const list = await means.routes.list(save.romId);
  await (save.kind === "save" ? sendSave : sendResume)(save, list, means);
};
