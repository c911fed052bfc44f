/*
 * Stacks mountains and fog in turn, so that each ridge fades into the bank laid over its foot, and
 * then sets a small ferry among them. More fog goes over the boat than under it would show: the
 * later banks start near its hull and make it float in the valley. Lettering or `calm` closes the
 * picture.
 */
import type { Canvas } from "../canvas";
import { title } from "../lettering/letter";
import { rowingBoat } from "../parts/boats";
import { birds, child } from "../parts/figures";
import { calm } from "../parts/finish";
import { land, range } from "../parts/land";
import { disc, glow, moon, sky, stars } from "../parts/sky";
import type { World } from "../scene";

const INK = "#1a1f3d";

/**
 * Fog is a land shape with a fading fill. `strength` is the opacity along its upper edge: 0.95
 * falls to 0.665 at 30 and to 0.05 at the foot. `color` must be bare, as position and opacity are
 * appended.
 */
const fog = (c: Canvas, y: number, color: string, seed: string, strength: number) =>
  land(
    c,
    c.down(`${color} 0 ${strength}`, `${color} 30 ${strength * 0.7}`, `${color} 100 0.05`),
    range(seed, y, 0.03, 3),
    {
      seed,
      rough: 0.12,
      detail: 1,
      smooth: true,
    },
  );

const peaks = (c: Canvas, y: number, rise: number, count: number, rock: string, haze: string, seed: string) =>
  land(c, c.down(rock, `${haze} 55`), range(seed, y, rise, count), { seed, rough: 0.7 });

/**
 * The child comes before the boat so that the hull covers its lower part. The post's arm ends at
 * half the length to the right, and the lamp hangs a tenth of the length beneath it: at 92 that is
 * 46 across and 31.3 above `y`.
 */
const ferry = (x: number, y: number, length: number, c: Canvas) =>
  child(x - length * 0.18, y - length * 0.06, length * 0.56, INK) +
  `<path stroke="${INK}" stroke-width="2" d="M${x - length * 0.06} ${y - length * 0.5}l${-length * 0.34} ${length * 0.62}"/>` +
  rowingBoat(x, y, length, INK) +
  `<path fill="none" stroke="${INK}" stroke-width="2" d="M${x + length * 0.42} ${y - length * 0.1}v${-length * 0.34}h${length * 0.08}"/>` +
  glow(c, x + length * 0.5, y - length * 0.34, length * 0.5, "#ffcf7a", 1) +
  disc(x + length * 0.5, y - length * 0.34, length * 0.05, "#fff4d0");

/**
 * The second fog starts at 0.7, higher than the 0.74 given to the ridge before it, and so veils
 * that ridge's lower slopes.
 */
const valley = (c: Canvas, moonX: number, moonY: number, radius: number) =>
  [
    sky(c, "#1d2350 0", "#454a8c 26", "#9a86bd 48", "#f2c4bf 66"),
    stars(c, "vale", 70, c.h * 0.4),
    moon(c, moonX, moonY, radius, "#fff6de", "#f5cfc4"),
    peaks(c, 0.58, 0.2, 3, "#6a66a4", "#c9a9c6", "v1"),
    fog(c, 0.58, "#f6d9dc", "f1", 0.75),
    peaks(c, 0.74, 0.24, 2, "#484a8a", "#a48fc0", "v2"),
    fog(c, 0.7, "#e9d3e6", "f2", 0.85),
  ].join("");

/**
 * The poster's ferry is at 448, and the next fog starts around 0.77 of the height, 462 of 600.
 * Lowering the boat or raising the fog would drown it.
 */
export const mistvale: World = {
  "poster-mistvale": (c) =>
    valley(c, 214, 232, 74) +
    birds(120, 250, 18, "#3c3d74") +
    ferry(214, 448, 92, c) +
    fog(c, 0.77, "#cfc3e6", "f3", 0.95) +
    fog(c, 0.88, "#8f8cc4", "f4", 0.9) +
    title(c, "mistvale", 0.08, 0.68, "#fff6e6"),
  "backdrop-mistvale": (c) =>
    valley(c, 590, 150, 66) +
    birds(470, 150, 18, "#3c3d74") +
    ferry(590, 336, 96, c) +
    fog(c, 0.77, "#cfc3e6", "f5", 0.95) +
    calm(c, "#151a3a", 0.85),
};
