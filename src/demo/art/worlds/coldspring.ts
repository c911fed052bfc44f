/*
 * Draws a slice through the ground, with a bright surface scene on top and a lit pool below,
 * joined by a well shaft. One function builds the picture for both shapes of canvas, and the two
 * entries differ in position, size and what is laid on last. Heights come in as shares of the
 * canvas, while `x` and `size` are in drawing units. The shaft is painted before the pool, so the
 * pool covers its lower end.
 */
import { type Canvas, n } from "../canvas";
import { mix } from "../color";
import { title } from "../lettering/letter";
import { house } from "../parts/buildings";
import { person } from "../parts/figures";
import { calm } from "../parts/finish";
import { land, range } from "../parts/land";
import { disc, glow, sky } from "../parts/sky";
import type { World } from "../scene";

/**
 * Listed from the surface down. The number of colours divides the distance to the pool, so adding
 * one makes the layers thinner and not the ground deeper.
 */
const LAYERS = ["#c98a4b", "#b06a3a", "#8a4b33", "#64393a", "#463041", "#2c2a44", "#182340"];

/**
 * The legs stand 0.2 of `height` to either side of `x` and lean in to a top 4 units wide. The
 * braces start and end at 0.15 and 0.1, which keeps them on the legs at a quarter and half of the
 * height.
 */
const derrick = (x: number, y: number, height: number) =>
  `<path fill="none" stroke="#3a2018" stroke-width="1.8" d="M${n(x - height * 0.2)} ${n(y)}L${n(x - 2)} ${n(y - height)}h4L${n(x + height * 0.2)} ${n(y)}M${n(x - height * 0.15)} ${n(y - height * 0.25)}L${n(x + height * 0.1)} ${n(y - height * 0.5)}H${n(x - height * 0.1)}L${n(x + height * 0.15)} ${n(y - height * 0.25)}zM${n(x - height * 0.07)} ${n(y - height * 0.7)}h${n(height * 0.14)}"/>`;

/** A cut through the ground, down to water that has its own moon. */
const section = (c: Canvas, x: number, surface: number, pool: number, size: number) => {
  // The first layer gets a rise of 0.006 where the others get 0.035, because derrick, house and
  // person all stand on this one level.
  const top = surface * c.h;
  // Still a share of the height. For the thumb it is (0.68 - 0.26) / 7 = 0.06, so the seventh
  // layer starts at 0.26 + 0.06 * 6 * 1.02 = 0.627, above the middle of the pool.
  const depth = (pool - surface) / LAYERS.length;
  // Middle of the pool. Its fill jumps from dark to bright between 48 and 52, and the rings are
  // set a little lower than the middle, on the bright part.
  const y = pool * c.h;
  return [
    sky(c, ...(c.wide ? ["#1a2142 0", "#8a5348 16", "#f0b06a 27"] : ["#e9c48a 0", "#f7e6bd 24"])),
    disc(x + c.h * 0.22, top - c.h * 0.075, c.h * 0.035, "#fff8e2"),
    ...LAYERS.map((color, index) =>
      land(
        c,
        c.down(color, `${mix(color, "#0b1228", 0.35)} 60`),
        range(`c${index}`, surface + depth * index * 1.02, index ? 0.035 : 0.006, 2),
        { seed: `c${index}`, rough: 0.12, detail: 2, smooth: true },
      ),
    ),
    glow(c, x, y, size * 2.3, "#58e0ff", 0.55),
    `<path fill="#0b1228" d="M${n(x - 3.5)} ${n(top)}h7V${n(y)}h-7z"/><path fill="${c.down("#8ff0ff 0 0", "#c9f9ff")}" d="M${n(x - 1)} ${n(top)}h2V${n(y)}h-2z"/>`,
    `<ellipse cx="${n(x)}" cy="${n(y)}" rx="${n(size)}" ry="${n(size * 0.62)}" fill="${c.down("#06142e", "#0f4a78 48", "#7df0ff 52", "#1a86b8 75", "#0a3a66")}"/>`,
    `<g fill="none" stroke="#d9fcff"><ellipse cx="${n(x)}" cy="${n(y + size * 0.16)}" rx="${n(size * 0.24)}" ry="${n(size * 0.05)}" opacity=".9"/><ellipse cx="${n(x)}" cy="${n(y + size * 0.18)}" rx="${n(size * 0.48)}" ry="${n(size * 0.1)}" opacity=".5"/><ellipse cx="${n(x)}" cy="${n(y + size * 0.2)}" rx="${n(size * 0.74)}" ry="${n(size * 0.16)}" opacity=".25"/></g>`,
    derrick(x, top + 2, c.h * 0.1),
    house(x - c.h * 0.13, top + 2, c.h * 0.045, "#5a3020", "#3a2018", "#fff0b8"),
    person(x + c.h * 0.05, top + 2, c.h * 0.035, "#3a2018"),
  ].join("");
};

export const coldspring: World = {
  "poster-coldspring": (c) => section(c, 200, 0.24, 0.62, 104) + title(c, "coldspring", 0.79, 0.52, "#dff8ff"),
  "thumb-coldspring": (c) => section(c, 560, 0.26, 0.68, 96) + calm(c, "#0b1228", 0.85),
};
