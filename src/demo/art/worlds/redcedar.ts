/*
 * Paints a ship's hull under construction against a red sun, once as a tall poster and once as a
 * wide thumbnail. Both go through slip, which takes its measures from the hull size and the canvas
 * height and asks c.wide for the sky colours and tree counts. The figure, title or calming layer
 * is appended afterwards so that it lies on top.
 */
import { type Canvas, n } from "../canvas";
import { mix } from "../color";
import { title } from "../lettering/letter";
import { wanderer } from "../parts/figures";
import { calm } from "../parts/finish";
import { disc, glow, mist, sky } from "../parts/sky";
import { firs } from "../parts/trees";
import type { World } from "../scene";

const INK = "#1c0d0c";

/** The bare frames of a hull on its slip, seen from the bow. */
const frames = (x: number, keel: number, size: number) =>
  Array.from({ length: 9 }, (_, index) => {
    // Runs from 0.42 for the farthest frame to exactly 1 for the nearest. The nine are painted in
    // that order, growing darker and thicker, so closer ribs cross over distant ones.
    const scale = 0.42 + index * 0.0725;
    const half = size * 0.46 * scale;
    const tall = size * scale;
    const foot = keel + index * size * 0.012;
    // One curve serves both sides; the sign of side mirrors it about x, and both halves start at
    // the same foot.
    const rib = (side: 1 | -1) =>
      `M${n(x)} ${n(foot)}C${n(x + side * half * 0.75)} ${n(foot - tall * 0.06)} ${n(x + side * half * 1.1)} ${n(foot - tall * 0.42)} ${n(x + side * half)} ${n(foot - tall)}`;
    return `<path fill="none" stroke="${mix("#c4533a", INK, index / 8)}" stroke-width="${n(2 + index * 0.9)}" d="${rib(1)}${rib(-1)}"/>`;
  }).join("");

const slip = (c: Canvas, x: number, size: number) => {
  const keel = c.h * 0.7;
  // The nearer firs stand in two groups that leave 0.42 of the size free on each side of x, so
  // that the frames stand out against the sun. The central post comes last and reaches 0.12 of the
  // size below the keel line, just past the nearest frame's foot at 0.096.
  return [
    sky(c, ...(c.wide ? ["#4a1712 0", "#a8402b 36", "#e58a58 68"] : ["#f3dfc0 0", "#f2c08d 34", "#d9603f 72"])),
    disc(x, keel - size * 0.56, size * 0.42, c.down("#d6402b", "#b52f20")),
    firs("#a8412d", "cedar1", [-10, c.w + 10], () => keel, size * 0.5, c.wide ? 34 : 17),
    mist(c, keel, size * 0.5, "#f2a06a", 0.55),
    firs("#6b241b", "cedar2", [-10, x - size * 0.42], () => keel + 6, size * 0.7, c.wide ? 12 : 3),
    firs("#6b241b", "cedar3", [x + size * 0.42, c.w + 10], () => keel + 6, size * 0.7, c.wide ? 5 : 3),
    `<path fill="${c.down("#5a1c15", INK)}" d="M0 ${n(keel)}h${c.w}V${c.h}H0z"/>`,
    `<path fill="#2b110e" d="M${n(x - 8)} ${n(keel)}h16l${n(size * 0.14)} ${n(c.h - keel)}h${n(-size * 0.28 - 16)}z"/>`,
    frames(x, keel, size),
    `<path fill="${INK}" d="M${n(x - 4)} ${n(keel + size * 0.12)}V${n(keel - size * 0.62)}h8V${n(keel + size * 0.12)}z"/>`,
  ].join("");
};

export const redcedar: World = {
  "poster-redcedar": (c) =>
    slip(c, 200, 350) +
    glow(c, 236, 456, 46, "#ffcf8a", 0.7) +
    wanderer(226, 476, 52, "#120706") +
    title(c, "redcedar", 0.865, 0.7, "#f6e2c2"),
  "thumb-redcedar": (c) => slip(c, 560, 300) + wanderer(590, 358, 46, "#120706") + calm(c, INK, 0.85),
};
