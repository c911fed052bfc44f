/*
 * Builds the parts of a sky as strings of SVG markup, which a scene joins in painting order: what
 * comes later covers what came before. Gradients are asked of the canvas and their results put
 * straight into `fill`. A stop is written as a colour, which a position in percent and an opacity
 * may follow.
 */
import { type Canvas, n } from "../canvas";
import { randomOf } from "../random";

export const sky = (c: Canvas, ...stops: string[]) => `<path fill="${c.down(...stops)}" d="M0 0h${c.w}v${c.h}H0z"/>`;

export const disc = (x: number, y: number, radius: number, fill: string, opacity = 1) =>
  `<circle cx="${n(x)}" cy="${n(y)}" r="${n(radius)}" fill="${fill}"${opacity < 1 ? ` opacity="${opacity}"` : ""}/>`;

/** Light that fades outwards. `flat` below 1 presses it down to an ellipse. */
export const glow = (c: Canvas, x: number, y: number, radius: number, color: string, strength = 0.6, flat = 1) =>
  `<ellipse cx="${n(x)}" cy="${n(y)}" rx="${n(radius)}" ry="${n(radius * flat)}" fill="${c.outwards(
    `${color} 0 ${strength}`,
    `${color} 35 ${Math.round(strength * 40) / 100}`,
    `${color} 100 0`,
  )}"/>`;

/**
 * The halo comes first, 3.2 times as wide as the moon, so that the disc lies on top of it.
 */
export const moon = (c: Canvas, x: number, y: number, radius: number, light: string, shade: string) =>
  glow(c, x, y, radius * 3.2, light, 0.35) +
  `<circle cx="${n(x)}" cy="${n(y)}" r="${n(radius)}" fill="${c.down(light, `${light} 45`, shade)}"/>`;

/** Dots are strokes without length, which keeps hundreds of them in one short path. */
export const stars = (c: Canvas, seed: string, count: number, lowest: number, color = "#fff") => {
  const random = randomOf(seed);
  const scatter = (amount: number) =>
    Array.from({ length: amount }, () => {
      // The power pulls heights towards 0, the top of the picture: 0.5 becomes about 0.38. Stars
      // therefore thin out towards `lowest`.
      const height = random.next() ** 1.4;
      return `M${n(random.next() * c.w)} ${n(height * lowest)}h0`;
    }).join("");
  // Both calls draw from the same generator, so the small stars have to be scattered first to keep
  // the picture. The bright ones are extra: a count of 60 gives 60 small and 10 bright.
  return (
    `<g stroke="${color}" stroke-linecap="round"><path stroke-width="1" opacity=".5" d="${scatter(count)}"/>` +
    `<path stroke-width="1.6" opacity=".8" d="${scatter(Math.ceil(count / 6))}"/></g>`
  );
};

/** A band of haze, thickest in its middle. */
export const mist = (c: Canvas, y: number, height: number, color: string, strength = 0.6) =>
  `<path fill="${c.down(`${color} 0 0`, `${color} 50 ${strength}`, `${color} 100 0`)}" d="M0 ${n(y - height / 2)}h${c.w}v${n(height)}H0z"/>`;
