/** Reads a part of a file, both offsets from its start. */
export type ReadBytes = (from: number, to: number) => Promise<Uint8Array>;

/** The parts that an MP4 file consists of. Some hold others. */
export type Box = { type: string; body: DataView };

export const viewOf = (bytes: Uint8Array) => new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);

export const typeAt = (view: DataView, at: number) =>
  String.fromCharCode(...[4, 5, 6, 7].map((place) => view.getUint8(at + place)));

export const boxesIn = (view: DataView | undefined, skip = 0): Box[] => {
  const boxes: Box[] = [];
  if (!view) return boxes;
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

/** Reads a box number by number. Each of the optional ones is there if its flag is set. */
export const readFields = (body: DataView) => {
  const flags = body.getUint32(0) & 0xffffff;
  let at = 4;
  const next = () => {
    at += 4;
    return body.getUint32(at - 4);
  };
  return { next, nextIf: (flag: number) => (flags & flag ? next() : undefined) };
};

export const join = (parts: readonly Uint8Array[]) => {
  const whole = new Uint8Array(parts.reduce((sum, { length }) => sum + length, 0));
  let at = 0;
  for (const part of parts) {
    whole.set(part, at);
    at += part.length;
  }
  return whole;
};

export const numbers = (values: readonly number[]) => {
  const view = new DataView(new ArrayBuffer(values.length * 4));
  for (const [place, value] of values.entries()) view.setUint32(place * 4, value);
  return new Uint8Array(view.buffer);
};

export const writeBox = (type: string, ...parts: Uint8Array[]) => {
  const letters = Uint8Array.from(type, (letter) => letter.charCodeAt(0));
  const length = parts.reduce((sum, part) => sum + part.length, 8);
  return join([numbers([length]), letters, ...parts]);
};

export const longNumber = (value: number) => [Math.floor(value / 2 ** 32), value % 2 ** 32];
