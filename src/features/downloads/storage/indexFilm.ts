import {
  type Box,
  boxesIn,
  findBox,
  isLong,
  longNumber,
  numbers,
  type ReadBytes,
  readFields,
  readNumber,
  typeAt,
  viewOf,
  writeBox,
} from "../../../lib/mp4Boxes";
import type { FileChange } from "../../../platform/fileStore/types";

/** How often each value comes in a row: most samples of a film last as long as the one before. */
type Runs = { count: number; value: number }[];

type Track = {
  id: number;
  /** What holds for samples of which a fragment tells nothing else. */
  defaults: Sample;
  sizes: number[];
  durations: Runs;
  /** By how much a picture is shown later than it is decoded. */
  delays: Runs;
  /** The numbers of the pictures that stand for themselves, from 1. */
  keys: number[];
  chunks: { at: number; samples: number }[];
  time: number;
};

type Sample = { duration: number; size: number; flags: number };

const WINDOW = 16 * 1024;
const NO_KEY = 0x10000;

/** Whatever this doesn't know stays as it is. */
class UnknownFilm extends Error {}

const expected = <Value>(value: Value | undefined): Value => {
  if (value === undefined) throw new UnknownFilm();
  return value;
};

const add = (runs: Runs, value: number) => {
  const last = runs.at(-1);
  if (last?.value === value) last.count += 1;
  else runs.push({ count: 1, value });
};

const trackOf = (trex: DataView): Track => {
  const [id = 0, , duration = 0, size = 0, flags = 0] = [4, 8, 12, 16, 20].map((at) => trex.getUint32(at));
  const defaults = { duration, size, flags };
  return { id, defaults, sizes: [], durations: [], delays: [], keys: [], chunks: [], time: 0 };
};

/** Takes up the samples of one track in one fragment, which begins at this place of the file. */
const takeFragment = (traf: DataView, fragmentAt: number, tracks: readonly Track[]) => {
  const { next, nextIf } = readFields(expected(findBox(traf, "tfhd")));
  const id = next();
  const track = expected(tracks.find((one) => one.id === id));
  const [high, low] = [nextIf(1), nextIf(1)];
  const base = high === undefined ? fragmentAt : high * 2 ** 32 + expected(low);
  nextIf(2);
  const [duration, size, flags] = [nextIf(8), nextIf(0x10), nextIf(0x20)];
  const defaults = {
    duration: duration ?? track.defaults.duration,
    size: size ?? track.defaults.size,
    flags: flags ?? track.defaults.flags,
  };

  const begin = expected(findBox(traf, "tfdt"));
  const time = readNumber(begin, 4, isLong(begin));
  // Where a fragment begins late, what stands before it lasts longer.
  const last = track.durations.at(-1);
  if (time !== track.time) {
    if (!last || last.value + time < track.time) throw new UnknownFilm();
    if (last.count > 1) last.count -= 1;
    else track.durations.pop();
    add(track.durations, last.value + time - track.time);
    track.time = time;
  }
  for (const { type, body } of boxesIn(traf)) if (type === "trun") takeRun(body, base, defaults, track);
};

const takeRun = (trun: DataView, base: number, defaults: Sample, track: Track) => {
  const { next, nextIf } = readFields(trun);
  const samples = next();
  const at = base + (expected(nextIf(1)) | 0);
  const firstFlags = nextIf(4);
  for (let place = 0; place < samples; place += 1) {
    const duration = nextIf(0x100) ?? defaults.duration;
    track.sizes.push(nextIf(0x200) ?? defaults.size);
    const flags = nextIf(0x400) ?? (place === 0 ? firstFlags : undefined) ?? defaults.flags;
    if (!(flags & NO_KEY)) track.keys.push(track.sizes.length);
    add(track.durations, duration);
    add(track.delays, nextIf(0x800) ?? 0);
    track.time += duration;
  }
  if (samples > 0) track.chunks.push({ at, samples });
};

const writeRuns = (type: string, version: number, runs: Runs) =>
  writeBox(type, numbers([version * 2 ** 24, runs.length, ...runs.flatMap(({ count, value }) => [count, value])]));

/** Where each sample of a track lies, how long it is and when it is due. */
const writeTables = ({ sizes, durations, delays, keys, chunks }: Track) => {
  const lengths = chunks.flatMap(({ samples }, place) =>
    samples === chunks[place - 1]?.samples ? [] : [place + 1, samples, 1],
  );
  return [
    writeRuns("stts", 0, durations),
    ...(delays.some(({ value }) => value !== 0) ? [writeRuns("ctts", 1, delays)] : []),
    ...(keys.length < sizes.length ? [writeBox("stss", numbers([0, keys.length, ...keys]))] : []),
    writeBox("stsc", numbers([0, lengths.length / 3, ...lengths])),
    writeBox("stsz", numbers([0, 0, sizes.length]), numbers(sizes)),
    writeBox("co64", numbers([0, chunks.length, ...chunks.flatMap(({ at }) => longNumber(at))])),
  ];
};

/** The same description of a film, whose tables were empty and which didn't tell any length. */
const complete = ({ type, body }: Box, track: Track, length: number): Uint8Array => {
  if (type === "stbl")
    return writeBox(type, copyOf({ type: "stsd", body: expected(findBox(body, "stsd")) }), ...writeTables(track));
  if (["edts", "mdia", "minf"].includes(type)) {
    return writeBox(type, ...boxesIn(body).map((box) => complete(box, track, length)));
  }
  if (type === "tkhd") return copyOf({ type, body }, [20, length]);
  if (type === "mdhd") return copyOf({ type, body }, [16, track.time]);
  // Of the stretches that are to be shown, the last one is open.
  if (type === "elst") return copyOf({ type, body }, [8 + (body.getUint32(4) - 1) * 12, length]);
  return copyOf({ type, body });
};

/** With another number at a place. */
const copyOf = ({ type, body }: Box, [at, value]: readonly number[] = []) => {
  const bytes = new Uint8Array(body.buffer, body.byteOffset, body.byteLength).slice();
  if (at !== undefined && value !== undefined) {
    if (body.getUint8(0) !== 0) throw new UnknownFilm();
    viewOf(bytes).setUint32(at, value);
  }
  return writeBox(type, bytes);
};

const describe = (moov: DataView, tracks: readonly Track[]) => {
  const unitsPerSec = expected(findBox(moov, "mvhd")).getUint32(12);
  const lengths = boxesIn(moov).flatMap(({ type, body }) => {
    if (type !== "trak") return [];
    const id = expected(findBox(body, "tkhd")).getUint32(12);
    const track = expected(tracks.find((one) => one.id === id));
    const length = Math.round((track.time / expected(findBox(body, "mdia", "mdhd")).getUint32(12)) * unitsPerSec);
    return [{ body, track, length }];
  });
  const longest = Math.max(...lengths.map(({ length }) => length));
  const others = boxesIn(moov).filter(({ type }) => !["mvhd", "trak", "mvex"].includes(type));
  return writeBox(
    "moov",
    copyOf({ type: "mvhd", body: expected(findBox(moov, "mvhd")) }, [16, longest]),
    ...lengths.map(({ body, track, length }) =>
      writeBox("trak", ...boxesIn(body).map((box) => complete(box, track, length))),
    ),
    ...others.map((box) => copyOf(box)),
  );
};

/** Most of what is asked for lies right behind the last part: few reads bring all. */
const readAhead = (size: number, read: ReadBytes) => {
  let from = 0;
  let held = new Uint8Array();
  return async (at: number, length: number) => {
    if (at < from || at + length > from + held.length) {
      held = new Uint8Array(await read(at, Math.min(size, at + Math.max(length, WINDOW))));
      from = at;
    }
    return viewOf(held.subarray(at - from, at - from + length));
  };
};

/**
 * A server sends what it converts in thousands of fragments, each of which tells of itself alone. Firefox reads them all
 * before the first picture, and Android enters such a film nowhere but at its beginning.
 *
 * Answers the changes that give the file one description of the whole, in this order: it stands behind the film, and the
 * old one becomes a part of the film's bytes, which nothing refers to. None for a file that has such a description, or
 * isn't understood.
 */
export const indexFilm = async (size: number, read: ReadBytes): Promise<FileChange[]> => {
  const view = readAhead(size, read);
  let tracks: Track[] = [];
  let moov: { at: number; body: DataView } | undefined;
  try {
    for (let at = 0; at + 16 <= size; ) {
      const head = await view(at, 16);
      const length = head.getUint32(0) === 1 ? Number(head.getBigUint64(8)) : head.getUint32(0);
      if (length < 8 || at + length > size) return [];
      const type = typeAt(head, 0);
      if (type === "moov") {
        moov = { at, body: await view(at + 8, length - 8) };
        tracks = boxesIn(expected(findBox(moov.body, "mvex"))).flatMap((box) =>
          box.type === "trex" ? trackOf(box.body) : [],
        );
      }
      if (type === "moof") {
        for (const box of boxesIn(await view(at + 8, length - 8))) {
          if (box.type === "traf") takeFragment(box.body, at, tracks);
        }
      }
      at += length;
    }
    if (!moov || !tracks.some(({ sizes }) => sizes.length > 0)) return [];
    const rest = numbers([1, 0x6d646174, ...longNumber(size - moov.at)]); // "mdat"
    return [
      { at: size, bytes: describe(moov.body, tracks) },
      { at: moov.at, bytes: rest },
    ];
  } catch (error) {
    if (error instanceof UnknownFilm || error instanceof RangeError) return [];
    throw error;
  }
};
