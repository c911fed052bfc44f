import { createHash } from "node:crypto";
import { readFile } from "node:fs/promises";
import sharp from "sharp";
import { drawArt } from "../../src/demo/art/drawArt";
import { createFileCache } from "../createFileCache";

const ORIGINAL_WIDTH = 1920;
const ORIGINAL_QUALITY = 90;

type Wish = { width?: number; quality?: number; acceptsWebp: boolean };

const once = createFileCache("sample-pictures");

const clamp = (value: number, least: number, most: number) => Math.min(Math.max(Math.round(value), least), most);

/** A picture as a server keeps it: drawings cost a browser much more to paint than to fetch. */
export const drawPicture = async (fileName: string, wish: Wish) => {
  const drawing = drawArt(fileName, clamp(wish.width ?? ORIGINAL_WIDTH, 1, ORIGINAL_WIDTH));
  const quality = clamp(wish.quality ?? ORIGINAL_QUALITY, 1, 100);
  const isLogo = fileName.startsWith("logo-");
  const format = wish.acceptsWebp ? "webp" : isLogo ? "png" : "jpeg";
  // A drawing that changes gets another name, so that nothing outdated is found here.
  const name = createHash("md5").update(drawing).digest("hex");
  const file = await once(`${name}-${quality}.${format}`, (target) =>
    sharp(Buffer.from(drawing)).toFormat(format, { quality }).toFile(target),
  );
  return { type: `image/${format}`, bytes: await readFile(file) };
};
