/** Reads a part of a file, both offsets from its start. */
export type ReadBytes = (from: number, to: number) => Promise<Uint8Array>;

/** The parts that an MP4 file consists of. Some hold others. */
export type Box = { type: string; body: DataView };

export const viewOf = (bytes: Uint8Array) => new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);

export const typeAt = (view: DataView, at: number) =>
  String.fromCharCode(...[4, 5, 6, 7].map((place) => view.getUint8(at + place)));

export const boxesIn = (view: DataView, skip = 0): Box[] => {
  const boxes: Box[] = [];
  for (let at = skip; at + 8 <= view.byteLength; ) {
    const size = view.getUint32(at);
    if (size < 8 || at + size > view.byteLength) break;
    boxes.push({ type: typeAt(view, at), body: new DataView(view.buffer, view.byteOffset + at + 8, size - 8) });
    at += size;
  }
  return boxes;
};

export const findBox = (view: DataView | undefined, ...path: string[]): DataView | undefined =>
  path.reduce((inside, type) => inside && boxesIn(inside).find((box) => box.type === type)?.body, view);

/** Later versions of a box write its times and offsets in twice as many bytes. */
export const isLong = (body: DataView) => body.getUint8(0) === 1;
export const readNumber = (body: DataView, at: number, long: boolean) =>
  long ? Number(body.getBigUint64(at)) : body.getUint32(at);

/** Units in a second, by the id of the track. */
export const timescalesIn = (moov: DataView) =>
  new Map(
    boxesIn(moov).flatMap(({ type, body }) => {
      const [header, media] = type === "trak" ? [findBox(body, "tkhd"), findBox(body, "mdia", "mdhd")] : [];
      if (!header || !media) return [];
      return [[header.getUint32(isLong(header) ? 20 : 12), media.getUint32(isLong(media) ? 20 : 12)] as const];
    }),
  );
