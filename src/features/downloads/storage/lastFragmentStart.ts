import { boxesIn, findBox, isLong, type ReadBytes, readNumber, timescalesIn, viewOf } from "../../../lib/mp4Boxes";

const HEAD_BYTES = 64 * 1024;
/** The last box tells how long the index of fragments before it is. */
const TAIL_BYTES = 16;
const LONGEST_INDEX = 16 * 1024 ** 2;

const lastFragmentSec = (tfra: DataView, timescales: ReadonlyMap<number, number>) => {
  const long = isLong(tfra);
  const lengths = tfra.getUint32(8);
  const count = tfra.getUint32(12);
  const numberBytes = [4, 2, 0].reduce((sum, shift) => sum + ((lengths >> shift) & 3) + 1, 0);
  const entryBytes = (long ? 16 : 8) + numberBytes;
  if (count === 0) return 0;
  return (
    readNumber(tfra, 16 + (count - 1) * entryBytes, long) /
    (timescales.get(tfra.getUint32(4)) || Number.POSITIVE_INFINITY)
  );
};

/**
 * When the last fragment of a converted film begins, in seconds. Only this tells whether all of it came: a server that
 * stops to convert ends the file as if it were whole. Null for a file without an index of its fragments.
 */
export const lastFragmentStart = async (size: number, read: ReadBytes): Promise<number | null> => {
  const tail = viewOf(await read(size - TAIL_BYTES, size));
  const indexBytes = tail.byteLength === TAIL_BYTES && boxesIn(tail)[0]?.type === "mfro" ? tail.getUint32(12) : 0;
  if (indexBytes <= TAIL_BYTES || indexBytes > Math.min(size, LONGEST_INDEX)) return null;
  const [head, index] = await Promise.all([read(0, Math.min(size, HEAD_BYTES)), read(size - indexBytes, size)]);
  const moov = findBox(viewOf(head), "moov");
  const mfra = findBox(viewOf(index), "mfra");
  if (!moov || !mfra) return null;
  const timescales = timescalesIn(moov);
  const ends = boxesIn(mfra).flatMap(({ type, body }) => (type === "tfra" ? lastFragmentSec(body, timescales) : []));
  return ends.length > 0 ? Math.max(...ends) : null;
};
