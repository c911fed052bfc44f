/** The canvas is this wide, and less than an eighth of that shows what a blur leaves of a picture. */
const WIDTH = 96;
const HALVINGS = 3;
const SATURATE = "saturate(1.5)";

/**
 * Draws a picture without its shapes: halved until it has a dozen columns, and doubled again. Each doubling rounds off the
 * steps that the one before has left.
 */
export const drawBlurred = (canvas: HTMLCanvasElement, picture: HTMLImageElement) => {
  const context = canvas.getContext("2d");
  if (!context) return;
  canvas.width = WIDTH;
  canvas.height = Math.max(1, Math.round((WIDTH * picture.naturalHeight) / picture.naturalWidth));
  // A page's own filter works at each frame of a fade, and a canvas can't have one in Safari.
  if (context.filter) context.filter = SATURATE;
  else canvas.style.filter = SATURATE;
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  context.filter = "none";

  const sizes = Array.from({ length: HALVINGS + 1 }, (_, halvings) => ({
    width: canvas.width / 2 ** halvings,
    height: Math.max(1, Math.round(canvas.height / 2 ** halvings)),
  }));
  const way = [...sizes, ...sizes.slice(0, -1).reverse()];
  for (const [step, to] of way.slice(1).entries()) {
    const from = way[step]!;
    context.drawImage(canvas, 0, 0, from.width, from.height, 0, 0, to.width, to.height);
  }
};
