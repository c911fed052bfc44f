import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { createMemory } from "../createMemory";
import type { State } from "../state";
import { FILM_SECONDS } from "./filmLength";
import { KEY_FRAME_SEC } from "./films";

const PIECES = FILM_SECONDS / KEY_FRAME_SEC;
/** Whoever asks for a part further ahead gets it from a conversion of its own. */
const MOST_AHEAD_SEC = 24;
/** A conversion begins no later before the film's end. */
const LEAST_LEFT_SEC = 5;

/** A conversion that copies the picture: from which part on it was asked for, and at which key frame it begins. */
type Run = { part: number; piece: number; latest: number };
const runs = createMemory(() => new Map<string, Run>());

/** The key frame at which a part begins: each time the first one of its own after the part is due. */
const pieceOf = ({ part, piece }: Run, wanted: number, partSec: number) => {
  const before = wanted - part;
  return Math.min(PIECES, piece + Math.max(before, Math.ceil((before * partSec) / KEY_FRAME_SEC)));
};

/** Only of some files a server knows where the key frames are. Of all others it lists even parts. */
export const listedParts = (isKnown: boolean, partSec: number): number[] => {
  const whole = { part: 0, piece: 0, latest: 0 };
  const startOf = (part: number) =>
    isKnown ? pieceOf(whole, part, partSec) * KEY_FRAME_SEC : Math.min(FILM_SECONDS, part * partSec);
  const lengths: number[] = [];
  for (let part = 0; startOf(part) < FILM_SECONDS; part += 1) lengths.push(startOf(part + 1) - startOf(part));
  return lengths;
};

/** A part as the conversion under way has it, or as a new one does, which begins at the key frame before. */
export const copiedPart = async (
  state: State,
  { session, folder, file, partSec }: { session: string; folder: string; file: string; partSec: number },
) => {
  const [number, container] = file.split(".");
  const wanted = Number(number);
  const held = runs(state).get(session);
  const goesOn =
    held &&
    wanted >= held.part &&
    wanted <= held.latest + MOST_AHEAD_SEC / partSec &&
    pieceOf(held, wanted, partSec) < PIECES;
  const begunSec = Math.min(wanted * partSec + 0.5, FILM_SECONDS - LEAST_LEFT_SEC);
  const run = goesOn ? held : { part: wanted, piece: Math.floor(begunSec / KEY_FRAME_SEC), latest: wanted };
  runs(state).set(session, { ...run, latest: Math.max(run.latest, wanted) });
  const from = pieceOf(run, wanted, partSec);
  const to = pieceOf(run, wanted + 1, partSec);
  const pieces = Array.from({ length: to - from }, (_, index) =>
    readFile(join(folder, `${from + index}.${container}`)),
  );
  return Buffer.concat(await Promise.all(pieces));
};
