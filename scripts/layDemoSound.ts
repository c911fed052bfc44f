import { createHash } from "node:crypto";
import { copyFile, rm, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { RECORDING } from "../server/books/shelf";
import { createFileCache } from "../server/createFileCache";
import { runFfmpeg } from "../server/media/runFfmpeg";
import type { Song } from "../server/music/discography";
import { songFile } from "../server/music/songFiles";
import { RECORDED_SEC } from "../src/demo/books/firstLight";
import { firstLightText } from "../src/demo/books/firstLightText";

const SONG: Song = {
  name: "Demo",
  seconds: 286,
  score: { tempo: 104, key: 50, chords: "1 5 6 4 1 3 4 5", lead: "synth", drums: true },
};

/** A voice that isn't in a hurry, over bells that go on when it has finished. */
const READ = "[1]atempo=0.88,aresample=32000,adelay=4000[voice];[0]volume=0.12[bells];[bells][voice]amix=normalize=0";

const once = createFileCache("demo-recordings");

/** A text that changes gets another name, so that nothing outdated is found. */
const recording = (text: string) =>
  once(`${createHash("md5").update(text).digest("hex")}.mp3`, async (target) => {
    const script = `${target}.txt`;
    const bells = ["-stream_loop", "-1", "-i", await songFile(RECORDING.parts[0]!)];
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

/** The song that all albums play, and the book that all books open. */
export const layDemoSound = async (folder: string) => {
  await writeFile(join(folder, "book.json"), JSON.stringify(firstLightText));
  await copyFile(await songFile(SONG), join(folder, "song.mp3"));
  const text = firstLightText.chapters.flatMap(({ name, paragraphs }) => [name, ...paragraphs]).join("\n\n");
  await copyFile(await recording(text), join(folder, "chapter.mp3"));
};
