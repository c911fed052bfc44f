/*
 * Answers what a running emulator page asks for: its first saves, and the storing and loading of
 * saves, numbered states and the resume point. Each handler takes the raw message and the run,
 * checks the untyped fields, and replies with a value instead of failing when the source can't
 * deliver. Writes to the account go through the run's shared uploads, which the leaving of a game
 * also waits on. Without cloud nothing is read or written.
 */
import { failureReason } from "../../lib/failureReason";
import { twoDigits } from "../../lib/twoDigits";
import type { RomSaveTarget } from "../../source/contract/gameSaves";
import type { GameRun, MessageHandler, SaveStatusLine } from "./GameRun";
import { startingSaves } from "./startingSaves";

const bytesOf = (value: unknown) => (value instanceof Uint8Array ? value : undefined);

/** Texts of digits count. */
const slotOf = (value: unknown) => {
  // "3" and 3 both give slot 3; "", null, 0, 1.5 and "x" give undefined. Slots begin at 1, so
  // callers can test for a missing one with a plain falsy check.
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
  // A reason such as "Server is busy." becomes "SERVER IS BUSY", as the line goes on with its own
  // separator after it.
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
    // Only one line is shown: a resume point outranks a save still owed to the account, which
    // outranks the account's own save.
    const { save, state, resume, owed, online, lostResume } = found;
    // Whoever plays on without it makes a new one on leaving, in the place of the one that is still there.
    if (lostResume) stopped();
    else if (resume) saveStatus({ text: "RESUMED WHERE YOU LEFT OFF" });
    else if (owed) saveStatus({ text: "LOADED YOUR LATEST SAVE FROM THIS DEVICE" });
    else if (save) saveStatus({ text: "SAVE LOADED FROM YOUR ACCOUNT" });
    // Nothing waits for this upload, so the game starts at once, and a failure here doesn't turn
    // the reply into null.
    if (owed && online)
      uploads(() => source.writeRomSave(game.id, { kind: "save" }, owed.data, owed.name)).catch(() => {});
    return { save, state, resume };
  } catch {
    saveStatus({ text: "COULDN'T REACH YOUR SAVES · PLAYING WITH THIS DEVICE'S", warn: true });
    return null;
  }
};

const save: MessageHandler = async ({ data, name }, { game, source, cloud, saveStatus, uploads }) => {
  const bytes = bytesOf(data);
  if (!cloud || !bytes) return false;
  const fileName = typeof name === "string" ? name : undefined;
  try {
    // A "pending" outcome counts as saved too: the reply is true and only the status line differs.
    saveStatus(savedLine(await uploads(() => source.writeRomSave(game.id, { kind: "save" }, bytes, fileName))));
    return true;
  } catch (error) {
    // The game may be left before it has tried again.
    await source.keepRomSave(game.id, "save", bytes, fileName).catch(() => false);
    // Told only after the attempt to keep the bytes on the device; the reply is false even when
    // that attempt worked.
    saveStatus(failedLine(error));
    return false;
  }
};

/** A snapshot, and then its picture, which isn't worth a failure. */
const writeSnapshot = (
  { game, source, uploads }: GameRun,
  [snapshot, picture]: readonly [RomSaveTarget, RomSaveTarget],
  bytes: Uint8Array,
  shot: unknown,
) =>
  uploads(async () => {
    // The snapshot goes first: if it fails, the whole job fails and the picture isn't tried. An
    // absent or empty picture is skipped.
    await source.writeRomSave(game.id, snapshot, bytes);
    const image = bytesOf(shot);
    if (image?.length) await source.writeRomSave(game.id, picture, image).catch(() => {});
  });

const saveState: MessageHandler = async ({ data, shot, slot: given }, run) => {
  const bytes = bytesOf(data);
  const slot = slotOf(given);
  if (!run.cloud || !bytes || !slot) return false;
  const targets = [
    { kind: "state", slot },
    { kind: "shot", slot },
  ] as const;
  // Unlike a save or a resume point, a numbered state that can't be written isn't kept on the
  // device here.
  return writeSnapshot(run, targets, bytes, shot).then(
    () => true,
    () => false,
  );
};

const saveResume: MessageHandler = async ({ data, shot }, run) => {
  const bytes = bytesOf(data);
  if (!run.cloud || !bytes) return false;
  try {
    await writeSnapshot(run, [{ kind: "resume" }, { kind: "resume-shot" }], bytes, shot);
    return true;
  } catch {
    // Only the snapshot is kept for later, without its picture.
    await run.source.keepRomSave(run.game.id, "resume", bytes).catch(() => false);
    return false;
  }
};

const loadState: MessageHandler = async ({ slot: given }, { game, source, cloud }) => {
  const slot = slotOf(given);
  if (!cloud || !slot) return null;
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
