import { createHash } from "node:crypto";
import { copyFile, rm, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { RECORDING } from "../server/books/shelf";
import { createFileCache } from "../server/createFileCache";
import { runFfmpeg } from "../server/media/runFfmpeg";
import { BEATS_PER_BAR } from "../server/music/composeSong";
import { DEMO_ALBUMS } from "../server/music/demoAlbums";
import type { Album } from "../server/music/discography";
import { songFile } from "../server/music/songFiles";
import { RECORDED_SEC } from "../src/demo/books/firstLight";
import { firstLightText } from "../src/demo/books/firstLightText";
import { TUNE_BYTES_A_SECOND, tuneFile } from "../src/demo/music/tunes";

const TUNE_SEC = 100;

/** As many rounds of an album's chords as fit, so that the tune can begin anew where it ends. */
const layTune = async ({ word, songs }: Album, place: number, folder: string) => {
  const { score } = songs[place % songs.length]!;
  const round = (score.chords.split(" ").length * BEATS_PER_BAR * 60) / score.tempo;
  const song = { name: "Tune", score, seconds: Math.round(TUNE_SEC / round) * round };
  // Nothing in the file may tell its length: the app cuts it.
  const bare = ["-b:a", `${TUNE_BYTES_A_SECOND * 8}`, "-write_xing", "0", "-id3v2_version", "0"];
  await runFfmpeg(["-i", await songFile(song), ...bare, join(folder, tuneFile(word))]);
};

/** A voice that isn't in a hurry, over bells that go on when it has finished. */
const READ = "[1]atempo=0.88,aresample=32000,adelay=4000[voice];[0]volume=0.12[bells];[bells][voice]amix=normalize=0";

const once = createFileCache("demo-recordings");

/** A text that changes gets another name, so that nothing outdated is found. */
const recording = (text: string) =>
  once(`${createHash("md5").update(text).digest("hex")}.mp3`, async (target) => {
    const script = `${target}.txt`;
    const bells = ["-stream_loop", "-1", "-i", await songFile(RECORDING.discs.flat()[0]!)];
    const voice = ["-f", "lavfi", "-i", `flite=textfile=${script}:voice=slt`, "-filter_complex", READ];
    const output = ["-t", `${RECORDED_SEC}`, "-ac", "1", "-b:a", "40k", "-f", "mp3", target];
    try {
      await writeFile(script, text);
      // Not every ffmpeg can speak. Bells alone tell the time, too.
      await runFfmpeg([...bells, ...voice, ...output]).catch(() => runFfmpeg([...bells, ...output]));
    } finally {
      await rm(script, { force: true });
    }
  });

/** A tune for each album, and the book that all books open. */
export const layDemoSound = async (folder: string) => {
  await writeFile(join(folder, "book.json"), JSON.stringify(firstLightText));
  await Promise.all(DEMO_ALBUMS.map((album, place) => layTune(album, place, folder)));
  const text = firstLightText.chapters.flatMap(({ name, paragraphs }) => [name, ...paragraphs]).join("\n\n");
  await copyFile(await recording(text), join(folder, "chapter.mp3"));
};
