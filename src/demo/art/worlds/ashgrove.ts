/*
 * Paints a misty wood with a low red sun, as a tall poster and as a wide thumbnail. Both share one
 * backdrop built around a vanishing point, then add a figure on the path and their own finish.
 * Sizes in the backdrop follow the height of the canvas, so it fits either shape.
 */
import { type Canvas, n } from "../canvas";
import { mix } from "../color";
import { title } from "../lettering/letter";
import { wanderer } from "../parts/figures";
import { calm } from "../parts/finish";
import { disc, glow, mist, sky } from "../parts/sky";
import { randomOf } from "../random";
import type { World } from "../scene";

/** Trees in rows as straight as streets, which meet at (x, y). */
const rows = (c: Canvas, x: number, y: number, haze: string, bark: string) => {
  const random = randomOf("ashgrove");
  let wood = "";
  // From far to near, so that closer trunks cover those behind.
  for (let depth = 9; depth >= 1; depth--) {
    // Perspective: the nearest row has scale 1, the farthest 1 / 4.6, about 0.22.
    const scale = 1 / (0.55 + depth * 0.45);
    let trunks = "";
    for (const lane of [-5, -4, -3, -2, -1, 1, 2, 3, 4, 5]) {
      // Pulling lanes 0.45 inwards leaves them at 0.55, 1.55 and so on to either side, with an
      // open aisle between. As the scale shrinks, the feet close in on x.
      const foot = x + (lane - Math.sign(lane) * 0.45) * c.h * 0.3 * scale;
      const width = c.h * 0.026 * scale;
      // Trunks out of sight are skipped before their branches draw random numbers, so another
      // canvas width or `x` can change the branches that follow.
      if (foot < -20 || foot > c.w + 20) continue;
      const tall = c.h * 1.15 * scale;
      const ground = y + c.h * 0.36 * scale;
      trunks += `M${n(foot)} ${n(ground)}l${n(width * 0.3)} ${n(-tall)}h${n(width * 0.4)}l${n(width * 0.3)} ${n(tall)}z`;
      for (let branch = 0; branch < 3; branch++) {
        const height = ground - tall * random.between(0.35, 0.9);
        const reach = random.between(0.06, 0.12) * tall * (branch % 2 ? 1 : -1);
        trunks += `M${n(foot + width / 2)} ${n(height)}l${n(reach)} ${n(-Math.abs(reach) * 1.3)} ${n(-reach * 0.9)} ${n(Math.abs(reach) * 0.9)}z`;
      }
    }
    // Far rows fade into the haze: the farthest takes a quarter of the bark colour, the nearest
    // all of it.
    wood += `<path fill="${mix(haze, bark, Math.min(1, scale * 1.15))}" d="${trunks}"/>`;
  }
  return wood;
};

/**
 * The sun lies behind the trunks, while the mist comes last and veils their feet.
 */
const grove = (c: Canvas, x: number, y: number) =>
  [
    sky(c, "#59665f 0", "#a9ac97 30", "#ead9b5 56", "#c9b393 60", "#6d6557 78", "#24231f"),
    glow(c, x, y - c.h * 0.05, c.h * 0.5, "#ffe3b0", 0.9),
    disc(x, y - c.h * 0.045, c.h * 0.05, "#e4572e"),
    rows(c, x, y, "#d9c8a6", "#171a18"),
    mist(c, y + c.h * 0.02, c.h * 0.16, "#f3dfb8", 0.5),
  ].join("");

export const ashgrove: World = {
  "poster-ashgrove": (c) =>
    grove(c, 200, 350) +
    wanderer(200, 432, 62, "#171a18") +
    `<path fill="${c.down("#171a18 0 0", "#171a18 70 .95")}" d="M0 440h400v160H0z"/>` +
    title(c, "ashgrove", 0.83, 0.74, "#f4e3c1"),
  "thumb-ashgrove": (c) => grove(c, 560, 250) + wanderer(560, 322, 62, "#171a18") + calm(c, "#141614", 0.85),
};
