import type { HlsConfig } from "hls.js";
import { expect, test, vi } from "vitest";
import { placeParts } from "./placeParts";

const numbers = (...values: number[]) => {
  const view = new DataView(new ArrayBuffer(values.length * 4));
  for (const [place, value] of values.entries()) view.setUint32(place * 4, value);
  return [...new Uint8Array(view.buffer)];
};
const box = (type: string, ...parts: number[][]) => {
  const body = parts.flat();
  return [...numbers(8 + body.length), ...[...type].map((letter) => letter.charCodeAt(0)), ...body];
};
const file = (...boxes: number[][]) => new Uint8Array(boxes.flat()).buffer;

const track = (id: number, timescale: number) =>
  box("trak", box("tkhd", numbers(0, 0, 0, id)), box("mdia", box("mdhd", numbers(0, 0, 0, timescale))));
/** `long`: its time takes eight bytes. */
const fragment = (id: number, units: number, samples: number, long = false) =>
  box(
    "traf",
    box("tfhd", numbers(0, id)),
    box("tfdt", long ? numbers(1 << 24, 0, units) : numbers(0, units)),
    box("trun", numbers(0, samples)),
  );

const description = file(box("moov", track(1, 1000), track(2, 48_000)));
const replies: Record<string, ArrayBuffer> = {
  description,
  // The sound begins with the picture; a third track is unknown.
  both: file(
    box("moof", fragment(1, 90_000, 9), fragment(2, 90 * 48_000, 9, true), fragment(3, 5, 9)),
    box("mdat", [1]),
  ),
  // No more pictures come: their track tells of its own end.
  sound: file(box("moof", fragment(1, 60_000, 0), fragment(2, 72 * 48_000, 9))),
  torn: file(box("moof", fragment(1, 60_000, 9)).slice(0, 50)),
};

/** Brings what is asked for at once, each part before the description that it needs. */
const open = () => {
  class Loader {
    load(context: { url: string }, _config: object, callbacks: { onSuccess(reply: object): void }) {
      callbacks.onSuccess({ data: replies[context.url] });
    }
  }
  const Placing = placeParts(Loader as unknown as HlsConfig["loader"]);
  return (url: string, frag: object) =>
    new Promise((onSuccess) => {
      const load = new Placing({} as HlsConfig).load as (...given: object[]) => void;
      load.call(new Placing({} as HlsConfig), { url, frag }, {}, { onSuccess });
    });
};

test("a part is where it says itself, and the engine hears so before it has it", async () => {
  const load = open();
  const placed = async (url: string) => {
    const frag = { sn: 8, initSegment: {}, setStart: vi.fn() };
    const loaded = load(url, frag);
    await load("description", { sn: "initSegment" });
    await loaded;
    return frag.setStart.mock.calls.flat();
  };
  expect(await placed("both")).toEqual([90]);
  expect(await placed("sound")).toEqual([72]);
  expect(await placed("torn")).toEqual([]);
});
