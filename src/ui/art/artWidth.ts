/** Few widths, in device pixels, so that a picture drawn at nearly equal sizes is fetched and kept once. */
const ART_WIDTHS = [96, 160, 240, 320, 400, 480, 600, 720, 960, 1280, 1920, 2560, 3840] as const;

const WIDEST = 3840;

/** A box that the picture covers; without a height its width alone counts. */
export type SizingBox = { width: number; height?: number };

/** What an element has learned of its picture: the server doesn't tell the shape beforehand. */
export type LearnedShape = { uri: string; aspect: number };

const MAX_WIDTH = /([?&]maxWidth=)(\d+)/;

export const artWidth = (drawnWidth: number, pixelRatio: number) => {
  const density = pixelRatio > 0 ? pixelRatio : 1;
  // Widths that come from divisions may lie a hair above a step.
  const wanted = Math.ceil(drawnWidth * density - 0.000001);
  return ART_WIDTHS.find((width) => width >= wanted) ?? WIDEST;
};

/** The width that an address asks the server for, or 0. */
export const artMaxWidth = (uri: string) => Number(MAX_WIDTH.exec(uri)?.[2] ?? 0);

const guessedAspect = (uri: string) => (/\/(Backdrop|Thumb)\b/.test(uri) ? 16 / 9 : 2 / 3);

export const sizedArtUri = (uri: string, box: SizingBox, pixelRatio: number, aspect = guessedAspect(uri)) => {
  const width = box.height === undefined ? box.width : Math.max(box.width, box.height * aspect);
  return uri.replace(MAX_WIDTH, (_, name) => `${name}${artWidth(width, pixelRatio)}`);
};

type Delivery = {
  uri: string;
  box: SizingBox;
  pixelRatio: number;
  /** The address that was asked for, and the size of what came. */
  requested: string;
  width: number;
  height: number;
};

/** The picture's true shape, when it takes a wider picture than was asked for. */
export const learnShape = ({ uri, box, pixelRatio, requested, width, height }: Delivery): LearnedShape | undefined => {
  const asked = artMaxWidth(requested);
  // The server holds nothing wider.
  if (!width || !height || width < asked) return undefined;
  const aspect = width / height;
  return artMaxWidth(sizedArtUri(uri, box, pixelRatio, aspect)) > asked ? { uri, aspect } : undefined;
};
