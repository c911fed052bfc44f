import { type Canvas, n } from "../canvas";
import { randomOf } from "../random";

const TILE = 90;

const specks = (seed: string) => {
  const random = randomOf(seed);
  return Array.from({ length: 50 }, () => `M${n(random.next() * TILE)} ${n(random.next() * TILE)}h.9`).join("");
};

const LIGHT = specks("light");
const DARK = specks("dark");

/** Film grain as a small tile: a noise filter would cost a TV more than the rest of the picture. */
export const grain = (c: Canvas, strength = 0.07) => {
  const tile = c.define(
    (id) =>
      `<pattern id="${id}" width="${TILE}" height="${TILE}" patternUnits="userSpaceOnUse">` +
      `<path stroke="#fff" d="${LIGHT}"/><path stroke="#000" d="${DARK}"/></pattern>`,
  );
  return `<path opacity="${strength}" fill="url(#${tile})" d="M0 0h${c.w}v${c.h}H0z"/>`;
};

/** Darkens where the interface sets its text: the left and the bottom of a wide picture. */
export const calm = (c: Canvas, color: string, strength = 0.75) =>
  c.wide
    ? `<path fill="${c.across(`${color} 0 ${strength}`, `${color} 32 ${strength / 2}`, `${color} 62 0`)}" d="M0 0h${c.w}v${c.h}H0z"/>` +
      `<path fill="${c.down(`${color} 0 0`, `${color} 100 ${strength}`)}" d="M0 ${c.h * 0.55}h${c.w}v${c.h * 0.45}H0z"/>`
    : "";
