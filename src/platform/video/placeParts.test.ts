/*
 * Builds tiny MP4 parts in memory and sends them through the loader that `placeParts` makes from a
 * stub, to check where a part is placed, which silence joins its sound and when it counts as the
 * last. Seconds become a `moof` box in `part`; `open` passes it on and hands back the changed
 * fragment with the bytes that came out. Loads through one `open()` share a loader, so an earlier
 * load can shape the result of a later one.
 */
import type { HlsConfig } from "hls.js";
import { expect, test } from "vitest";
import { numbers, viewOf, writeBox } from "../../lib/mp4Boxes";
import { placeParts } from "./placeParts";
import { readPart, readTracks, type Stretch } from "./readPart";

const letters = (text: string) => Uint8Array.from(text, (letter) => letter.charCodeAt(0));
const box = (type: string, ...parts: (number[] | Uint8Array)[]) =>
  writeBox(type, ...parts.map((part) => (part instanceof Uint8Array ? part : numbers(part))));

/**
 * Both tracks get the same sample entry, so only the `hdlr` letters tell picture from sound. The
 * 36 is that entry's length in bytes, 4 for itself, 4 for the letters and 28 for seven numbers,
 * and must grow with it.
 */
const track = (id: number, unitsPerSec: number, kind: string) =>
  box(
    "trak",
    box("tkhd", [0, 0, 0, id]),
    box(
      "mdia",
      box("mdhd", [0, 0, 0, unitsPerSec]),
      box("hdlr", [0, 0], letters(kind), [0]),
      // Two channels
      box("minf", box("stbl", box("stsd", [0, 1, 36], letters("mp4a"), [0, 1, 0, 0, 0x20010, 0, 0]))),
    ),
  );
const description = box("moov", track(1, 1000, "vide"), track(2, 48_000, "soun"));
const tracks = readTracks(viewOf(description));

/** One sample of each track, as long as all of it. */
const part = (pictures?: [from: number, to: number], sound?: [from: number, to: number]) => {
  // A missing stretch becomes [0, 0], and one that ends at 0 gets no `traf` at all, so `part()` is
  // an empty `moof`.
  const fragments = [
    { id: 1, unitsPerSec: 1000, stretch: pictures },
    { id: 2, unitsPerSec: 48_000, stretch: sound },
  ].flatMap(({ id, unitsPerSec, stretch: [from, to] = [0, 0] }) =>
    to === 0
      ? []
      : box(
          "traf",
          box("tfhd", [0, id]),
          box("tfdt", [0, from * unitsPerSec]),
          box("trun", [0x100, 1, (to - from) * unitsPerSec]),
        ),
  );
  return box("moof", ...fragments);
};

type Frag = {
  sn: number | string;
  initSegment?: object;
  elementaryStreams: object;
  start: number;
  endList?: boolean;
  setStart(sec: number): void;
};

/** Brings what is asked for at once, a part even before the description that it needs. */
const open = (list = "") => {
  class Loader {
    load({ data }: { data: Uint8Array | string }, _config: object, callbacks: { onSuccess(reply: object): void }) {
      // `slice` copies the bytes, so the buffer holds nothing else and changes to it can't reach
      // the test's own array.
      callbacks.onSuccess({ data: typeof data === "string" ? data : data.slice().buffer });
    }
  }
  const loader = new (placeParts(Loader as unknown as HlsConfig["loader"]))({} as HlsConfig);
  const load = (data: Uint8Array | string, frag: object | undefined, url: string) =>
    new Promise<{ data: ArrayBuffer }>((onSuccess) => {
      loader.load({ data, frag, url } as never, {} as never, { onSuccess } as never);
    });
  return async (data: Uint8Array, listedSec: number, url = "part") => {
    const frag: Frag = {
      sn: 8,
      initSegment: {},
      elementaryStreams: {},
      start: listedSec,
      setStart(sec) {
        frag.start = sec;
      },
    };
    await load(list, undefined, "list");
    // Not awaited yet: the part may be held back until the description below has come, and waiting
    // here would then never end.
    const loaded = load(data, frag, url);
    await load(description, { sn: "initSegment" }, "");
    const { data: given } = await loaded;
    return { frag, given: new Uint8Array(given) };
  };
};

test("a copied part is where it says itself, not where the list does", async () => {
  const load = open();
  expect((await load(part([90, 110], [90, 110]), 96)).frag.start).toBe(90);
  expect((await load(part([110, 120], [109.9, 120]), 108)).frag.start).toBeCloseTo(109.9);
});

test("a converted part is where the list says, however late the clock of its file began", async () => {
  const load = open();
  const converted = "part?AllowVideoStreamCopy=false";
  // Clock 40,030 listed at 30 means an offset of 40,000 s. The second load relies on it: 40,055 -
  // 40,000 = 55, not the listed 59.
  expect((await load(part([40_030, 40_033], [40_030, 40_033]), 30, converted)).frag.start).toBe(30);
  // What the server makes of a film's last seconds begins earlier.
  expect((await load(part([40_055, 40_058], [40_055, 40_058]), 59, converted)).frag.start).toBe(55);
});

/** The silence that was added before and after a part, in seconds. */
const silences = (given: Uint8Array, own: Uint8Array): (Stretch | undefined)[] => {
  // Relies on the part's own bytes coming through unchanged and in one piece; whatever lies around
  // them was added.
  const at = given.findIndex((_, place) => own.every((byte, index) => given[place + index] === byte));
  return [given.subarray(0, at), given.subarray(at + own.length)].map(
    (added) => readPart(viewOf(added.slice()), tracks).sound,
  );
};

test.each<[string, Uint8Array, ([number, number] | undefined)[]]>([
  ["begins late", part([0, 12], [8, 12]), [[0, 8], undefined]],
  ["ends early", part([60, 72], [60, 66]), [undefined, [66, 72]]],
  ["has ended", part([72, 84]), [[72, 84], undefined]],
  ["is as long as the picture, but for a moment", part([12, 24], [11.9, 23.9]), [undefined, undefined]],
])("where the sound %s, the picture has a silent one", async (_, own, expected) => {
  const { given } = await open()(own, 0);
  // Whole seconds are compared, so a silence may miss the picture's edge by a fraction.
  const rounded = silences(given, own).map((sec) => sec && [Math.round(sec.from), Math.round(sec.to)]);
  expect(rounded).toEqual(expected);
});

// The earliest start of the two tracks would be 70, yet the part must stay at 84.
test("the last moment of a sound that ended long ago doesn't move the picture", async () => {
  const { frag, given } = await open()(part([84, 96], [70, 71]), 84);
  expect(frag.start).toBe(84);
  expect(readPart(viewOf(given), tracks).sound?.from).toBe(84);
});

test("the film ends with the part that reaches its length, however many the list names", async () => {
  // The list adds up to 24.03 s, so a part that ends at 24 is near enough to be the last, though a
  // third is named.
  const load = open("#EXTINF:12.0, nodesc\n0.mp4\n#EXTINF:12.0, nodesc\n1.mp4\n#EXTINF:0.03, nodesc\n2.mp4\n");
  expect((await load(part([0, 20], [0, 20]), 0)).frag.endList).toBeUndefined();
  expect((await load(part([20, 24], [20, 24]), 12)).frag.endList).toBe(true);
});

test("the film ends with a part that brings no picture", async () => {
  const load = open();
  expect((await load(part([48, 60], [48, 70]), 48)).frag.endList).toBeUndefined();
  expect((await load(part(undefined, [60, 70]), 60)).frag.endList).toBe(true);
  expect((await load(part(), 72)).frag.endList).toBe(true);
});
