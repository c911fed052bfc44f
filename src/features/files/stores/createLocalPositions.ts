/*
 * Keeps the playback places of local files in one stored record, keyed by file, and answers from
 * it where to resume and what share was seen. A save runs in the document's queue: it adds or
 * replaces the file's entry, trims the record and writes it back whole. A place counts for a file
 * when the sizes agree, and getResumeState then decides whether it is worth resuming.
 */
import { isRecord } from "../../../lib/isRecord";
import { secondsToTicks } from "../../../lib/ticks";
import type { KeyValueStorage } from "../../../platform/storage/types";
import { getResumeState } from "../../../source/resumeState";
import type { LocalFileItem } from "../LocalFileItem";
import { createDocument } from "./createDocument";

/** How far a file was played. */
export type LocalPosition = {
  positionSec: number;
  /** 0 while nobody knows the length. */
  durationSec: number;
  /** Another file may take the name: a place holds for this size alone. */
  sizeBytes: number;
  playedAt: number;
};

type Positions = Record<string, LocalPosition>;

const LOCAL_POSITIONS_KEY = "velmoria-local-positions";
export const MAX_LOCAL_POSITIONS = 2000;

/**
 * Broken entries are dropped one by one, so that they don't cost the others.
 */
const readPositions = (stored: unknown): Positions =>
  isRecord(stored)
    ? (Object.fromEntries(Object.entries(stored).filter(([, position]) => isRecord(position))) as Positions)
    : {};

const stateOf = ({ positionSec, durationSec }: LocalPosition) =>
  getResumeState({
    RunTimeTicks: secondsToTicks(durationSec),
    UserData: { PlaybackPositionTicks: secondsToTicks(positionSec) },
  });

/** How much of a file has been seen, from 0 to 1; undefined where it would begin anew. */
export const startedShare = (position: LocalPosition | undefined, sizeBytes: number) => {
  // A missing position gives undefined here, which equals no number, so this covers it too.
  if (position?.sizeBytes !== sizeBytes) return;
  const { isResumable, progressPercent } = stateOf(position);
  // 0 is an answer of its own: a resumable file of unknown length has it, so callers must test for
  // undefined.
  return isResumable ? progressPercent / 100 : undefined;
};

const withoutOldest = (positions: Positions): Positions => {
  const entries = Object.entries(positions);
  if (entries.length <= MAX_LOCAL_POSITIONS) return positions;
  // Newest first, then the cut: of 2001 entries, the one with the smallest playedAt goes.
  const latest = entries.sort(([, one], [, other]) => other.playedAt - one.playedAt).slice(0, MAX_LOCAL_POSITIONS);
  return Object.fromEntries(latest);
};

type PlayedFile = Pick<LocalFileItem, "key" | "sizeBytes">;

/** Where each local file was left. */
export const createLocalPositions = (storage: KeyValueStorage) => {
  const positions = createDocument(storage, LOCAL_POSITIONS_KEY, readPositions);

  const get = async ({ key, sizeBytes }: PlayedFile) => {
    const all = await positions.read();
    // Without hasOwn, a key such as "toString" would find what objects inherit.
    const position = Object.hasOwn(all, key) ? all[key] : undefined;
    return position?.sizeBytes === sizeBytes ? position : undefined;
  };

  return {
    get,
    all: positions.read,

    async resumeSec(file: PlayedFile) {
      const position = await get(file);
      return position && stateOf(position).isResumable ? position.positionSec : undefined;
    },

    // The time is taken when save is called, not when its turn in the queue comes.
    save: (
      { key, sizeBytes }: PlayedFile,
      { positionSec, durationSec }: Pick<LocalPosition, "positionSec" | "durationSec">,
      playedAt = Date.now(),
    ) =>
      positions.use((all, save) =>
        save(withoutOldest({ ...all, [key]: { positionSec, durationSec, sizeBytes, playedAt } })),
      ),
  };
};

export type LocalPositions = ReturnType<typeof createLocalPositions>;
