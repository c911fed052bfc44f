// @vitest-environment node
import { mkdtemp, readFile, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test } from "vitest";
import { runFfmpeg } from "../../../../server/media/runFfmpeg";
import { indexFilm } from "./indexFilm";

let folder: string;
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), "film-"));
});
afterAll(() => rm(folder, { recursive: true }));

/** As servers make it while they send it. */
const convert = async (...flags: string[]) => {
  const sources = ["testsrc=s=160x90:r=24", "sine"].flatMap((source) => ["-f", "lavfi", "-i", source]);
  // At 24 pictures a second, `-g 48` gives a key picture at least every 2 seconds, and each begins
  // a fragment: 9.1 seconds make several, the last one shorter. `-bf 2` lets pictures be shown in
  // another order than they are decoded, which fills the table of delays.
  const encode = ["-t", "9.1", "-c:v", "libx264", "-g", "48", "-bf", "2", "-c:a", "aac"];
  const file = join(folder, "film.mp4");
  await runFfmpeg([...sources, ...encode, "-movflags", `frag_keyframe+${flags.join("+")}`, file]);
  return readFile(file);
};

const indexed = async (film: Uint8Array) => {
  const changes = await indexFilm(film.length, async (from, to) => film.slice(from, to));
  // The new description begins where the film ends, so the result must grow: a film of 1000 bytes
  // with 200 added at 1000 makes 1200. Without changes it keeps its length.
  const whole = new Uint8Array(Math.max(film.length, ...changes.map(({ at, bytes }) => at + bytes.length)));
  whole.set(film);
  for (const { at, bytes } of changes) whole.set(bytes, at);
  return { whole, changes };
};

/** Which track each piece of picture and sound belongs to, when it is due and what it holds. */
const packets = async (film: Uint8Array, ...parameters: string[]) => {
  const file = join(folder, "read.mp4");
  await writeFile(file, film);
  const copy = ["-copyts", ...parameters, "-i", file, "-map", "0", "-c", "copy", "-f", "framehash", "-"];
  const lines = (await runFfmpeg(copy)).toString().split("\n");
  return lines.flatMap((line) => {
    // The fourth field, the duration, is left out of the comparison. Lines with fewer than six
    // fields give no hash and are dropped.
    const [track, decoded, shown, , size, hash] = line.split(/,\s*/);
    return hash ? [[track, decoded, shown, size, hash].join()] : [];
  });
};

/**
 * Track 0 is the picture, so what is compared after a jump leaves out the sound.
 */
const pictures = (packets: readonly string[]) => packets.filter((line) => line.startsWith("0,"));

test.each([["empty_moov", "default_base_moof"], ["delay_moov"]])(
  "a film that came in fragments (%s) is the same with one description, and can be entered anywhere",
  async (...flags) => {
    const film = await convert(...flags);
    const { whole, changes } = await indexed(film);
    expect(changes).toHaveLength(2);
    // The search starts where the new description begins, because the bytes of the old one, with
    // its `mvex`, are still in the file.
    expect(Buffer.from(whole).includes("mvex", whole.length - changes[0]!.bytes.length)).toBe(false);
    expect(await packets(whole)).toEqual(await packets(film));
    expect(pictures(await packets(whole, "-ss", "5"))).toEqual(pictures(await packets(film, "-ss", "5")));
    // A second run steps over everything from the old description to the film's former end as one
    // `mdat`, then finds a description without `mvex` and gives up.
    expect((await indexed(whole)).changes).toEqual([]);
  },
);

test("what isn't such a film stays as it is", async () => {
  // Its first four letters, read as the length of a box, reach far beyond the end of the text.
  expect((await indexed(new TextEncoder().encode("no film at all, but a text"))).changes).toEqual([]);
  const film = await convert("empty_moov");
  // Half a film is given up at the box that reaches past the end, although the fragments before it
  // could be read.
  expect((await indexed(film.subarray(0, film.length / 2))).changes).toEqual([]);
});
