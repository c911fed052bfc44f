import { boxesIn, findBox, isLong, readNumber } from "../../lib/mp4Boxes";

/** Where a part of a film really begins, in seconds. `timescales` come from the description that all parts share. */
export const partStart = (part: DataView, timescales: ReadonlyMap<number, number>): number | undefined => {
  const starts = boxesIn(findBox(part, "moof") ?? new DataView(new ArrayBuffer(0))).flatMap(({ type, body }) => {
    const [head, time, run] = type === "traf" ? ["tfhd", "tfdt", "trun"].map((name) => findBox(body, name)) : [];
    const scale = head && timescales.get(head.getUint32(4));
    // A track may bring nothing more, and then tells of its end.
    return scale && time && run?.getUint32(4) ? readNumber(time, 4, isLong(time)) / scale : [];
  });
  return starts.length > 0 ? Math.min(...starts) : undefined;
};
