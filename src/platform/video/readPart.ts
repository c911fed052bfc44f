import { boxesIn, findBox, isLong, readFields, readNumber } from "../../lib/mp4Boxes";

/** A track of the description that all parts of a film share. */
export type PartTrack = { id: number; unitsPerSec: number; kind: string; channels: number };

export const SOUND = "soun";
export const PICTURES = "vide";

export const readTracks = (description: DataView): PartTrack[] =>
  boxesIn(findBox(description, "moov")).flatMap(({ type, body }) => {
    if (type !== "trak") return [];
    const [head, media, handler, samples] = [
      findBox(body, "tkhd"),
      findBox(body, "mdia", "mdhd"),
      findBox(body, "mdia", "hdlr"),
      findBox(body, "mdia", "minf", "stbl", "stsd"),
    ];
    if (!head || !media || !handler) return [];
    return {
      id: head.getUint32(isLong(head) ? 20 : 12),
      unitsPerSec: media.getUint32(isLong(media) ? 20 : 12),
      kind: String.fromCharCode(...[8, 9, 10, 11].map((at) => handler.getUint8(at))),
      channels: samples && samples.byteLength > 34 ? samples.getUint16(32) : 0,
    };
  });

/** From when until when there is something of it, in seconds. */
export type Stretch = { from: number; to: number };

const stretchOf = (traf: DataView, { unitsPerSec }: PartTrack): Stretch | undefined => {
  const [head, begin] = [findBox(traf, "tfhd"), findBox(traf, "tfdt")];
  if (!head || !begin) return;
  const defaults = readFields(head);
  defaults.next();
  for (const flag of [1, 1, 2]) defaults.nextIf(flag);
  const usual = defaults.nextIf(8) ?? 0;
  let units = 0;
  for (const { type, body } of boxesIn(traf)) {
    if (type !== "trun") continue;
    const { next, nextIf } = readFields(body);
    const samples = next();
    for (const flag of [1, 4]) nextIf(flag);
    for (let sample = 0; sample < samples; sample += 1) {
      units += nextIf(0x100) ?? usual;
      for (const flag of [0x200, 0x400, 0x800]) nextIf(flag);
    }
  }
  // A sound that is packed anew may begin a moment before 0.
  const from = isLong(begin) ? Number(begin.getBigInt64(4)) : readNumber(begin, 4, false);
  return units > 0 ? { from: from / unitsPerSec, to: (from + units) / unitsPerSec } : undefined;
};

/** What a part of a film really holds, whatever the server's list says of it. */
export const readPart = (part: DataView, tracks: readonly PartTrack[]): { pictures?: Stretch; sound?: Stretch } => {
  const found = boxesIn(findBox(part, "moof")).flatMap(({ type, body }) => {
    const track = type === "traf" && tracks.find(({ id }) => id === findBox(body, "tfhd")?.getUint32(4));
    const stretch = track && stretchOf(body, track);
    return stretch ? { kind: track.kind, stretch, body } : [];
  });
  const pictures = found.find(({ kind }) => kind === PICTURES)?.stretch;
  const sound = found.find(({ kind }) => kind === SOUND);
  if (!pictures || !sound || sound.stretch.to > pictures.from) return { pictures, sound: sound?.stretch };
  // The last moment of a sound that has ended long ago: the engine would take its time for that of the part.
  const typeAt = sound.body.byteOffset - 4;
  new Uint8Array(part.buffer, typeAt, 4).set([0x66, 0x72, 0x65, 0x65]); // "free"
  return { pictures };
};
