import { createCanvas } from "./canvas";
import { emberlinePoster, emberlineWide } from "./worlds/emberline";
import { unnamed } from "./worlds/unnamed";

const FORMATS: Readonly<Record<string, readonly [width: number, height: number]>> = {
  backdrop: [800, 450],
  thumb: [800, 450],
  ep: [800, 450],
  trailer: [800, 450],
  album: [400, 400],
  logo: [800, 200],
};

/** The image behind a file name of the catalogue, as an SVG document. Every name has one. */
export const drawArt = (fileName: string, width: number) => {
  const [, kind = "", subject = ""] = /^([a-z]+)-(.*?)(?:\.\w+)?$/.exec(fileName) ?? [];
  const c = createCanvas(...(FORMATS[kind] ?? [400, 600]));
  if (subject === "emberline") return c.finish(width, c.wide ? emberlineWide(c) : emberlinePoster(c));
  return c.finish(width, unnamed(c, subject || fileName));
};
