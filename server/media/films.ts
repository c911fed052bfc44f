import { mkdir, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { createFileCache } from "../createFileCache";
import { FILM_SECONDS, LOOP_SECONDS } from "./filmLength";
import { runFfmpeg } from "./runFfmpeg";
import { cuesIn, toVtt } from "./subtitles";

/** The same picture, a slow aurora with a count of seconds, and one or two languages of sound. */
export type FilmName = "english.mp4" | "bilingual.mp4" | "bilingual.mkv";

export type Cut = {
  film: FilmName;
  /** Position among the sound tracks. */
  audio: number;
  container: "ts" | "mp4";
  /** Language of the subtitles drawn into the picture. */
  burned?: string;
  /** The picture stays as it is. It can be cut at its key frames alone: each is a segment then. */
  copied?: boolean;
};

export const TRICKPLAY = { Width: 160, Height: 90, TileWidth: 5, TileHeight: 5, Interval: 10_000 };

const FRAMES_A_SEC = 10;
/** As most encoders set them, and as a server that converts does for its segments. */
export const KEY_FRAME_SEC = 10;
const CONVERTED_KEY_FRAME_SEC = 2;

const encode = (keyFrameSec: number) => [
  ...["-c:v", "libx264", "-preset", "ultrafast", "-crf", "34", "-pix_fmt", "yuv420p"],
  ...["-g", `${keyFrameSec * FRAMES_A_SEC}`, "-sc_threshold", "0"],
];

// Drawn small and slowly: the film is made on the attempt's machine while they wait for it.
const AURORA =
  "gradients=s=480x270:r=10:speed=0.01:seed=7:x0=60:y0=0:x1=420:y1=270:nb_colors=5" +
  ":c0=0x07111f:c1=0x0f3a4d:c2=0x4fd1b5:c3=0x24405e:c4=0x1a0f2e";
// The digits of a test chart, without the chart.
const COUNT =
  "[1]crop=144:78:288:96,lutyuv=y='if(gt(val,225),235,16)':u=128:v=128,scale=54:-2,lumakey=0:0.4[count];" +
  "[0][count]overlay=W-w-20:20";

/** A quiet chord in each language's own key, so that a change of track is heard. */
const CHORDS = { eng: [110, 220, 277.2, 329.6], fra: [130.8, 261.6, 311.1, 392] };

// Films of another length are others.
const once = createFileCache(`sample-films/${FILM_SECONDS}s`);

const picture = (keyFrameSec: number) =>
  once(`picture-${keyFrameSec}s.mp4`, (target) => {
    const sources = [AURORA, "testsrc=s=480x270:r=10"].flatMap((source) => ["-f", "lavfi", "-i", source]);
    return runFfmpeg([...sources, "-filter_complex", COUNT, "-t", `${LOOP_SECONDS}`, ...encode(keyFrameSec), target]);
  });

const sound = (language: keyof typeof CHORDS) =>
  once(`${language}.m4a`, (target) => {
    const tones = CHORDS[language].map((pitch) => `sin(2*PI*${pitch}*t)`).join("+");
    const chord = `aevalsrc='0.04*(${tones})*(0.6+0.4*sin(0.4*t))':s=22050`;
    return runFfmpeg(["-f", "lavfi", "-i", chord, "-t", `${LOOP_SECONDS}`, "-c:a", "aac", "-b:a", "32k", target]);
  });

/** Repeats the same minutes until the film is long enough, without encoding them again. */
const REPEAT = ["-stream_loop", `${FILM_SECONDS / LOOP_SECONDS - 1}`];

export const film = (name: FilmName, keyFrameSec = KEY_FRAME_SEC) =>
  once(`${keyFrameSec}s-${name}`, async (target) => {
    const languages = name === "english.mp4" ? (["eng"] as const) : (["eng", "fra"] as const);
    const parts = await Promise.all([picture(keyFrameSec), ...languages.map(sound)]);
    await runFfmpeg([
      ...parts.flatMap((part) => [...REPEAT, "-i", part]),
      ...parts.flatMap((_, index) => ["-map", `${index}`]),
      ...languages.flatMap((language, index) => [`-metadata:s:a:${index}`, `language=${language}`]),
      ...["-c", "copy", "-movflags", "+faststart", target],
    ]);
  });

/** A folder with the playlist `main.m3u8` and its segments, six seconds each unless the picture is copied. */
export const segments = ({ film: name, audio, container, burned, copied = false }: Cut) =>
  once([name, audio, container, copied ? "copied" : (burned ?? "clean")].join("-"), async (target) => {
    const source = await film(name, copied ? KEY_FRAME_SEC : CONVERTED_KEY_FRAME_SEC);
    await mkdir(target);
    if (burned) await writeFile(join(target, "burned.vtt"), toVtt(cuesIn(burned)));
    const packing =
      container === "ts"
        ? ["-hls_segment_type", "mpegts", "-hls_segment_filename", "%d.ts"]
        : ["-hls_segment_type", "fmp4", "-hls_fmp4_init_filename", "-1.mp4", "-hls_segment_filename", "%d.mp4"];
    await runFfmpeg(
      [
        ...["-i", source, "-map", "0:v:0", "-map", `0:a:${audio}`, "-c", "copy"],
        ...(burned ? ["-vf", "subtitles=burned.vtt", ...encode(CONVERTED_KEY_FRAME_SEC)] : []),
        ...["-f", "hls", "-hls_time", copied ? "1" : "6", "-hls_playlist_type", "vod", ...packing, "main.m3u8"],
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
    await runFfmpeg(
      ["-skip_frame", "nokey", "-i", source, "-vf", layout, "-start_number", "0", "-q:v", "6", "%d.jpg"],
      target,
    );
  });

/** Makes ahead what the first viewer would wait for. */
export const prepareFilms = () => Promise.all([film("english.mp4"), film("bilingual.mkv"), trickplaySheets()]);

export const still = async (seconds: number, width: number) => {
  const at = Math.min(Math.max(seconds, 0), FILM_SECONDS - 1);
  const output = ["-frames:v", "1", "-vf", `scale=${width}:-2`, "-f", "mjpeg", "pipe:1"];
  return runFfmpeg(["-ss", `${at}`, "-i", await film("english.mp4"), ...output]);
};
