/*
 * Answers an emulator that asks for its saves or hands over new ones. Each handler checks `cloud`
 * and the shape of the data first, and answers null or false instead of failing when something is
 * missing. In-game saves and resume points are kept on the device before they are sent, while
 * numbered states go straight to the source. Writes pass through the run's `uploads`, and the
 * status line tells how loading and in-game saving went.
 */
import { failureReason } from "../../../lib/failureReason";
import { twoDigits } from "../../../lib/twoDigits";
import type { RomSaveTarget } from "../../../source/contract/gameSaves";
import type { GameRun, MessageHandler, SaveStatusLine } from "./GameRun";
import { startingSaves } from "./startingSaves";

const bytesOf = (value: unknown) => (value instanceof Uint8Array ? value : undefined);

/** Texts of digits count. */
const slotOf = (value: unknown) => {
  // "3" gives 3; an empty text or null gives 0, and a missing value NaN, both of which are refused
  // below. As no slot is 0, callers can test with `!slot`.
  const slot = Number(value);
  return Number.isInteger(slot) && slot >= 1 ? slot : undefined;
};

const timeNow = () => {
  const now = new Date();
  return `${twoDigits(now.getHours())}:${twoDigits(now.getMinutes())}`;
};

const savedLine = (outcome: "uploaded" | "pending"): SaveStatusLine =>
  outcome === "uploaded"
    ? { text: `SAVED · ${timeNow()}` }
    : { text: `SAVED ON THIS DEVICE · ${timeNow()} · UPLOADS WHEN YOU'RE ONLINE`, warn: true };

const failedLine = (error: unknown): SaveStatusLine => {
  // The reason stands between two dots, so its own full stop goes: "Server is busy." becomes
  // "SERVER IS BUSY".
  const reason = failureReason(error).replace(/\.$/, "").toUpperCase();
  return { text: `COULDN'T SAVE TO YOUR ACCOUNT · ${reason} · TRYING AGAIN`, warn: true };
};

const begin: MessageHandler = async (_message, run) => {
  const { game, source, cloud, saveStatus, stopped, uploads } = run;
  if (!cloud) return null;
  try {
    const found = await startingSaves(run);
    if (!found) {
      saveStatus({ text: "OFFLINE · PLAYING WITH THIS DEVICE'S SAVE", warn: true });
      return null;
    }
    const { save, state, resume, owed, online } = found;
    if (resume) saveStatus({ text: "RESUMED WHERE YOU LEFT OFF" });
    else if (owed) saveStatus({ text: "LOADED YOUR LATEST SAVE FROM THIS DEVICE" });
    else if (save) saveStatus({ text: "SAVE LOADED FROM YOUR ACCOUNT" });
    // Not awaited: the game gets its saves at once, and a failed upload neither delays nor spoils
    // the start.
    if (owed && online)
      uploads(() => source.writeRomSave(game.id, { kind: "save" }, owed.data, owed.name)).catch(() => {});
    return { save, state, resume };
  } catch {
    saveStatus({ text: "COULDN'T REACH YOUR SAVES", warn: true });
    // `startingSaves` throws when the account has answered with an error or a listed save can't be
    // read. That differs from being offline, where play goes on with the device's save.
    stopped();
    return null;
  }
};

/**
 * Sends what must not get lost. It is kept on the device until the account has it: the page may be closed meanwhile, or
 * the television switched off.
 */
const sendKept = async ({ game, source }: GameRun, kind: "save" | "resume", bytes: Uint8Array, name?: string) => {
  // A device that can't keep the bytes doesn't stop the upload. The order matters: once the upload
  // has begun, the copy is already there.
  await source.keepRomSave(game.id, kind, bytes, name).catch(() => false);
  return source.writeRomSave(game.id, { kind }, bytes, name);
};

const save: MessageHandler = async ({ data, name }, run) => {
  const bytes = bytesOf(data);
  if (!run.cloud || !bytes) return false;
  const fileName = typeof name === "string" ? name : undefined;
  try {
    run.saveStatus(savedLine(await run.uploads(() => sendKept(run, "save", bytes, fileName))));
    return true;
  } catch (error) {
    run.saveStatus(failedLine(error));
    return false;
  }
};

/** A snapshot, and then its picture, which isn't worth a failure. */
const writeSnapshot = (
  { game, source, uploads }: GameRun,
  write: () => Promise<unknown>,
  to: RomSaveTarget,
  shot: unknown,
) =>
  uploads(async () => {
    // A failure here skips the picture and answers false. Once this has succeeded the answer is
    // true, whatever becomes of the picture.
    await write();
    const image = bytesOf(shot);
    if (image?.length) await source.writeRomSave(game.id, to, image).catch(() => {});
  }).then(
    () => true,
    () => false,
  );

const saveState: MessageHandler = async ({ data, shot, slot: given }, run) => {
  const bytes = bytesOf(data);
  const slot = slotOf(given);
  if (!run.cloud || !bytes || !slot) return false;
  const write = () => run.source.writeRomSave(run.game.id, { kind: "state", slot }, bytes);
  return writeSnapshot(run, write, { kind: "shot", slot }, shot);
};

const saveResume: MessageHandler = async ({ data, shot }, run) => {
  const bytes = bytesOf(data);
  if (!run.cloud || !bytes) return false;
  return writeSnapshot(run, () => sendKept(run, "resume", bytes), { kind: "resume-shot" }, shot);
};

const loadState: MessageHandler = async ({ slot: given }, { game, source, cloud }) => {
  const slot = slotOf(given);
  if (!cloud || !slot) return null;
  // A failed read is answered with null, just as a bad slot is, so the emulator gets no error.
  return source.readRomSave(game.id, { kind: "state", slot }).catch(() => null);
};

/** What the emulator's page asks for. */
export const ROM_MESSAGES = {
  "rom-hello": begin,
  "rom-save": save,
  "rom-state": saveState,
  "rom-resume": saveResume,
  "rom-load-state": loadState,
} satisfies Record<string, MessageHandler>;
