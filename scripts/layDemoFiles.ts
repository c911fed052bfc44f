/*
 * Fills a built demo with what it shows and plays: drawn pictures, a game, subtitles, sound and
 * two films. The three steps run one after another. A failure in the pictures or the game ends the
 * run, while one among the media only prints a warning.
 */
import { copyFile, mkdir, writeFile } from "node:fs/promises";
import { join, resolve } from "node:path";
import { drawPicture } from "../server/items/drawPicture";
import { runFfmpeg } from "../server/media/runFfmpeg";
import { cuesIn, toVtt } from "../server/media/subtitles";
import { pictureFiles } from "../src/demo/pictureFiles";
import { FILM, FILM_SECONDS, subtitleFile, TRAILER } from "../src/demo/playback/mediaFiles";
import { layDemoSound } from "./layDemoSound";
import { makeDemoFilm } from "./makeDemoFilm";

/** Wide enough for a title's page; posters are shown smaller. */
const widthOf = (fileName: string) => (/^(backdrop|thumb|ep|trailer|screen)-/.test(fileName) ? 1280 : 480);

const layPictures = async (folder: string) => {
  await mkdir(folder, { recursive: true });
  const lay = async (name: string) => {
    const { bytes } = await drawPicture(name, { width: widthOf(name), quality: 82, acceptsWebp: true });
    // The ending follows the format asked for above: a name like `backdrop-x.jpg` is laid as
    // `backdrop-x.webp`.
    await writeFile(join(folder, name.replace(/\.\w+$/, ".webp")), bytes);
  };
  await Promise.all(pictureFiles().map(lay));
};

const TRAILER_SECONDS = 95;

const layFilm = async (target: string, seconds: number) => {
  // The input repeats without end, so only `-t` below sets the length. Copying the streams spares
  // encoding them again, and `+faststart` moves the index to the front, so that playing can begin
  // before the whole file has arrived.
  const film = ["-stream_loop", "-1", "-i", await makeDemoFilm()];
  await runFfmpeg([...film, "-t", `${seconds}`, "-c", "copy", "-movflags", "+faststart", target]);
};

const layGame = async (folder: string) => {
  await mkdir(folder, { recursive: true });
  await copyFile(resolve("src/demo/games/lantern.html"), join(folder, "lantern.html"));
};

const layMedia = async (folder: string) => {
  await mkdir(folder, { recursive: true });
  await writeFile(join(folder, subtitleFile("en")), toVtt(cuesIn("eng")));
  await writeFile(join(folder, subtitleFile("es")), toVtt(cuesIn("spa")));
  await layDemoSound(folder);
  await layFilm(join(folder, FILM), FILM_SECONDS);
  await layFilm(join(folder, TRAILER), TRAILER_SECONDS);
};

/** Pictures and films of the demo lie beside its page, so that it asks nobody else. Films need ffmpeg. */
export const layDemoFiles = async (build = resolve("dist/demo")) => {
  await layPictures(join(build, "art"));
  await layGame(join(build, "media"));
  // This takes any failure of the media, not just a missing ffmpeg. Files written before it stay,
  // such as the subtitles.
  await layMedia(join(build, "media")).catch(() => console.warn("Without ffmpeg, the demo has no films and no music."));
};
