import { createReadStream } from "node:fs";
import { rm, writeFile } from "node:fs/promises";
import { createFileCache } from "../createFileCache";
import { runFfmpeg } from "../media/runFfmpeg";
import { composeSong, SAMPLE_RATE } from "./composeSong";
import type { Song } from "./discography";

/** What an MP3 of 96 kbit/s consists of. */
const FRAME_BYTES = 432;
const FRAME_SEC = 1152 / SAMPLE_RATE;
/** The first frame tells how long the song is, which a conversion can't know. */
const HEAD_BYTES = 45 + FRAME_BYTES;

const once = createFileCache("sample-music");

/** The song's file, made when it is first listened to. */
export const songFile = ({ name, score, seconds }: Song) => {
  const fileName = `${name.replaceAll(/\W+/g, "-")}-${Object.values(score).join("-").replaceAll(" ", "")}-${seconds}.mp3`;
  return once(fileName, async (target) => {
    const samples = `${target}.pcm`;
    const input = ["-f", "s16le", "-ar", `${SAMPLE_RATE}`, "-ac", "2", "-i", samples];
    try {
      await writeFile(samples, composeSong(score, seconds));
      await runFfmpeg([...input, "-c:a", "libmp3lame", "-b:a", "96k", "-f", "mp3", target]);
    } finally {
      await rm(samples, { force: true });
    }
  });
};

/** The song as it is while it is being converted, from a place on. */
export const convertedSong = async (song: Song, startSec: number) =>
  createReadStream(await songFile(song), { start: HEAD_BYTES + FRAME_BYTES * Math.floor(startSec / FRAME_SEC) });
