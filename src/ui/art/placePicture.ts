/**
 * Scales a picture to its box and shares out the space left over. Contain takes the smaller of the
 * two scales and cover the larger, so with cover the leftover is negative and the picture hangs
 * over. The picture's sides must not be 0.
 */
type Size = { width: number; height: number };

type Placing = { box: Size; picture: Size; fit: "cover" | "contain"; position: string };

const SIDES: Record<string, number> = { left: 0, top: 0, center: 0.5, right: 1, bottom: 1 };

/**
 * A missing word counts as the middle, and "20%" becomes 0.2.
 */
const shareOf = (word = "center") => SIDES[word] ?? Number.parseFloat(word) / 100;

/** Where a picture lies in its box, as CSS places it: "left bottom", "center 20%". */
export const placePicture = ({ box, picture, fit, position }: Placing) => {
  const widthScale = box.width / picture.width;
  const heightScale = box.height / picture.height;
  const scale = fit === "contain" ? Math.min(widthScale, heightScale) : Math.max(widthScale, heightScale);
  const [across, down] = position.split(" ");
  const width = picture.width * scale;
  const height = picture.height * scale;
  return { left: (box.width - width) * shareOf(across), top: (box.height - height) * shareOf(down), width, height };
};
