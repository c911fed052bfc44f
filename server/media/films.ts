import { existsSync } from "node:fs";
import { mkdir, rename, rm, writeFile } from "node:fs/promises";
import { join, resolve } from "node:path";
import { FILM_SECONDS } from "./filmLength";
import { runFfmpeg } from "./runFfmpeg";
import { cuesIn, toVtt } from "./subtitles";

/** The same picture, a counter of seconds, with one or two languages of sound. */
export type FilmName = "english.mp4" | "bilingual.mp4" | "bilingual.mkv";

export type Cut = {
  film: FilmName;
  /** Position among the sound tracks. */
  audio: number;
  container: "ts" | "mp4";
  /** Language of the subtitles drawn into the picture. */
  burned?: string;
};

export const TRICKPLAY = { Width: 160, Height: 90, TileWidth: 5, TileHeight: 5, Interval: 10_000 };

const FOLDER = resolve(import.meta.dirname, "../../.cache/media");
const ENCODE = ["-c:v", "libx264", "-preset", "ultrafast", "-crf", "34", "-g", "20", "-pix_fmt", "yuv420p"];
const PITCHES = { eng: 330, fra: 495 };

const underWay = new Map<string, Promise<string>>();

/** Makes a file or folder once. Several servers may share the cache, so that each builds aside and moves it in. */
const once = (name: string, build: (target: string) => Promise<unknown>) => {
  const path = join(FOLDER, name);
  const running = underWay.get(name);
  if (running) return running;
  const make = async () => {
    if (existsSync(path)) return path;
    await mkdir(FOLDER, { recursive: true });
    const draft = join(FOLDER, `draft-${process.pid}-${name}`);
    try {
      await build(draft);
      await rename(draft, path).catch((error) => {
        if (!existsSync(path)) throw error;
      });
    } finally {
      await rm(draft, { recursive: true, force: true });
    }
    return path;
  };
  const task = make().finally(() => underWay.delete(name));
  underWay.set(name, task);
  return task;
};

const picture = () =>
  once("picture.mp4", (target) =>
    runFfmpeg(["-f", "lavfi", "-i", "testsrc=s=480x270:r=10", "-t", `${FILM_SECONDS}`, ...ENCODE, target]),
  );

const sound = (language: keyof typeof PITCHES) =>
  once(`${language}.m4a`, (target) => {
    const tone = `sine=frequency=${PITCHES[language]}:sample_rate=22050`;
    return runFfmpeg(["-f", "lavfi", "-i", tone, "-t", `${FILM_SECONDS}`, "-c:a", "aac", "-b:a", "32k", target]);
  });

export const film = (name: FilmName) =>
  once(name, async (target) => {
    const languages = name === "english.mp4" ? (["eng"] as const) : (["eng", "fra"] as const);
    const parts = await Promise.all([picture(), ...languages.map(sound)]);
    await runFfmpeg([
      ...parts.flatMap((part) => ["-i", part]),
      ...parts.flatMap((_, index) => ["-map", `${index}`]),
      ...languages.flatMap((language, index) => [`-metadata:s:a:${index}`, `language=${language}`]),
      ...["-c", "copy", "-movflags", "+faststart", target],
    ]);
  });

/** A folder with the playlist `main.m3u8` and its segments, six seconds each. */
export const segments = ({ film: name, audio, container, burned }: Cut) =>
  once([name, audio, container, burned ?? "clean"].join("-"), async (target) => {
    const source = await film(name);
    await mkdir(target);
    if (burned) await writeFile(join(target, "burned.vtt"), toVtt(cuesIn(burned)));
    const packing =
      container === "ts"
        ? ["-hls_segment_type", "mpegts", "-hls_segment_filename", "%d.ts"]
        : ["-hls_segment_type", "fmp4", "-hls_fmp4_init_filename", "-1.mp4", "-hls_segment_filename", "%d.mp4"];
    await runFfmpeg(
      [
        ...["-i", source, "-map", "0:v:0", "-map", `0:a:${audio}`, "-c", "copy"],
        ...(burned ? ["-vf", "subtitles=burned.vtt", ...ENCODE] : []),
        ...["-f", "hls", "-hls_time", "6", "-hls_playlist_type", "vod", ...packing, "main.m3u8"],
      ],
      target,
    );
  });

export const trickplaySheets = () =>
  once("trickplay", async (target) => {
    const source = await film("english.mp4");
    await mkdir(target);
    const { Width, TileWidth, TileHeight, Interval } = TRICKPLAY;
    const layout = `fps=1000/${Interval},scale=${Width}:-2,tile=${TileWidth}x${TileHeight}`;
    await runFfmpeg(["-i", source, "-vf", layout, "-start_number", "0", "-q:v", "6", "%d.jpg"], target);
  });

export const still = async (seconds: number, width: number) => {
  const at = Math.min(Math.max(seconds, 0), FILM_SECONDS - 1);
  const output = ["-frames:v", "1", "-vf", `scale=${width}:-2`, "-f", "mjpeg", "pipe:1"];
  return runFfmpeg(["-ss", `${at}`, "-i", await film("english.mp4"), ...output]);
};
