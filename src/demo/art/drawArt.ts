import { createCanvas } from "./canvas";
import { grain } from "./parts/finish";
import { unnamed } from "./worlds/unnamed";
import { worlds } from "./worlds/worlds";

const POSTER = [400, 600] as const;
const WIDE = [800, 450] as const;

const FORMATS: Readonly<Record<string, readonly [width: number, height: number]>> = {
  backdrop: WIDE,
  thumb: WIDE,
  ep: WIDE,
  trailer: WIDE,
  album: [400, 400],
};

/** The image behind a file name of the catalogue, as an SVG document. Every name has one. */
export const drawArt = (fileName: string, width: number) => {
  const name = fileName.replace(/\.\w+$/, "");
  const c = createCanvas(...(FORMATS[name.slice(0, name.indexOf("-"))] ?? POSTER));
  const scene = Object.hasOwn(worlds, name) ? worlds[name] : undefined;
  return c.finish(width, (scene ? scene(c) : unnamed(c, name)) + grain(c));
};
