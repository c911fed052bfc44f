import { createHash } from "node:crypto";
import { mkdir, rm, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { createFileCache } from "../server/createFileCache";
import { drawPicture } from "../server/items/drawPicture";
import { runFfmpeg } from "../server/media/runFfmpeg";
import type { Song } from "../server/music/discography";
import { songFile } from "../server/music/songFiles";
import { pictureFiles } from "../src/demo/pictureFiles";

const WIDTH = 960;
const HEIGHT = 540;
/** So few pictures a second that the view moves on by one whole point with each: anything else trembles. */
const RATE = 12;
const SHOT_SEC = 12;
const FADE_SEC = 2;
const DRAWN_WIDTH = WIDTH + SHOT_SEC * RATE;

/** The view wanders over each landscape, to the right and to the left in turn. */
const wandering = (place: number) => {
  const x = place % 2 === 0 ? "n" : `${DRAWN_WIDTH - WIDTH}-n`;
  return `[${place}]crop=${WIDTH}:${HEIGHT}:'${x}':(ih-oh)/2,format=yuv420p[shot${place}]`;
};

const fadingInto = (place: number) => {
  const before = place === 1 ? "shot0" : `until${place - 1}`;
  const at = place * (SHOT_SEC - FADE_SEC);
  return `[${before}][shot${place}]xfade=duration=${FADE_SEC}:offset=${at}[until${place}]`;
};

const once = createFileCache("demo-films");

const orders = (shots: number, song: string, seconds: number) => {
  const places = [...Array(shots).keys()];
  const filter = [...places.map(wandering), ...places.slice(1).map(fadingInto)];
  return [
    ...places.flatMap((place) => ["-loop", "1", "-framerate", `${RATE}`, "-t", `${SHOT_SEC}`, "-i", `${place}.jpg`]),
    ...["-i", song, "-filter_complex", filter.join(";")],
    ...["-map", `[until${shots - 1}]`, "-map", `${shots}:a`, "-t", `${seconds}`],
    ...["-c:v", "libx264", "-preset", "superfast", "-crf", "30", "-g", `${RATE * 4}`, "-c:a", "aac", "-b:a", "64k"],
  ];
};

/** A calm walk through the worlds of the demo's titles, with a song. It can be repeated as often as it takes. */
export const makeDemoFilm = async () => {
  const names = pictureFiles().filter((name) => name.startsWith("backdrop-"));
  const shots = await Promise.all(
    names.map((name) => drawPicture(name, { width: DRAWN_WIDTH, quality: 95, acceptsWebp: false })),
  );
  const seconds = shots.length * (SHOT_SEC - FADE_SEC) + FADE_SEC;
  const song: Song = { name: "A walk", seconds, score: { tempo: 66, key: 50, chords: "1 6 4 5", lead: "bell" } };
  const made = orders(shots.length, await songFile(song), seconds);

  // A film whose pictures change gets another name, so that nothing outdated is found.
  const hash = createHash("md5").update(made.join(" "));
  for (const { bytes } of shots) hash.update(bytes);
  return once(`${hash.digest("hex")}.mp4`, async (target) => {
    const folder = `${target}-shots`;
    await mkdir(folder);
    try {
      await Promise.all(shots.map(({ bytes }, place) => writeFile(join(folder, `${place}.jpg`), bytes)));
      await runFfmpeg([...made, target], folder);
    } finally {
      await rm(folder, { recursive: true, force: true });
    }
  });
};
