/*
 * Turns a file name into a picture. The part before the first hyphen decides the format and, for
 * logos and portraits, the way of drawing; other names look for a scene of their own and fall back
 * to `unnamed`. Logos return early because they bring their own size and get no grain.
 */
import { createCanvas } from "./canvas";
import { logo, type WordmarkName } from "./lettering/letter";
import { wordmarks } from "./lettering/wordmarks";
import { grain } from "./parts/finish";
import { traitsOf } from "./portraits/people";
import { portrait } from "./portraits/portrait";
import { stationMark } from "./stationMark";
import { unnamed } from "./worlds/unnamed";
import { worlds } from "./worlds/worlds";

const POSTER = [400, 600] as const;
const SQUARE = [400, 400] as const;
const WIDE = [800, 450] as const;
const BOX = [432, 576] as const;
const SCREEN = [768, 432] as const;

/**
 * A Map, so that a kind such as `constructor` finds nothing inherited and gets the poster format
 * like other unlisted kinds.
 */
const FORMATS = new Map<string, readonly [width: number, height: number]>([
  ["backdrop", WIDE],
  ["thumb", WIDE],
  ["ep", WIDE],
  ["trailer", WIDE],
  ["album", SQUARE],
  ["broadcast", WIDE],
  ["game", BOX],
  ["screen", SCREEN],
]);

/** The image behind a file name of the catalogue, as an SVG document. Every name has one. */
export const drawArt = (fileName: string, width: number) => {
  const name = fileName.replace(/\.\w+$/, "");
  // The group keeps later hyphens in the subject: `logo-station-x` gives `logo` and `station-x`.
  const [kind = "", subject = ""] = name.split(/-(.*)/);
  if (kind === "logo" && Object.hasOwn(wordmarks, subject)) return logo(subject as WordmarkName, width, "#fff8ec");
  if (kind === "logo" && subject.startsWith("station-")) return stationMark(subject, width);

  const c = createCanvas(...(FORMATS.get(kind) ?? POSTER));
  const scene = Object.hasOwn(worlds, name) ? worlds[name] : undefined;
  const picture = kind === "cast" ? portrait(c, traitsOf(subject)) : scene ? scene(c) : unnamed(c, name);
  return c.finish(width, picture + grain(c));
};
