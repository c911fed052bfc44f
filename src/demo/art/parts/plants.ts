/*
 * Builds thin plants as SVG markup, with the stems of one call gathered into a single stroked
 * path. Both functions seed a generator of their own, so equal arguments give the same picture;
 * the order of the random draws is part of that result, and an extra draw in a loop changes the
 * stems after it.
 */
import { randomOf } from "../random";

/** Blades of grass or reeds that lean the same way. */
export const grass = (
  stroke: string,
  seed: string,
  span: readonly [from: number, to: number],
  ground: number,
  height: number,
  count: number,
  lean = 0.25,
) => {
  const random = randomOf(seed);
  let blades = "";
  for (let index = 0; index < count; index++) {
    const tall = height * random.between(0.4, 1);
    const side = tall * lean * random.between(-0.4, 1.4);
    // The control point stands straight above the foot, so a blade leaves the ground upright and
    // bends towards its tip: tall 50 and side 10 give `q0-30 10-50`. The minus signs also separate
    // the numbers, so `height` has to be large enough for them not to round to zero.
    blades += `M${Math.round(random.between(...span))} ${Math.round(ground)}q0${Math.round(-tall * 0.6)} ${Math.round(side)}${Math.round(-tall)}`;
  }
  return `<path fill="none" stroke="${stroke}" stroke-width="1.6" stroke-linecap="round" d="${blades}"/>`;
};

/** Twigs that hang from a crown, as a willow's do. */
export const fronds = (
  stroke: string,
  seed: string,
  span: readonly [from: number, to: number],
  top: (x: number) => number,
  length: number,
  count: number,
  width = 2,
) => {
  const random = randomOf(seed);
  let twigs = "";
  for (let index = 0; index < count; index++) {
    const x = random.between(...span);
    const fall = length * random.between(0.5, 1);
    const sway = random.between(-0.08, 0.08) * fall;
    twigs += `M${Math.round(x)} ${Math.round(top(x))}q${Math.round(sway)} ${Math.round(fall * 0.5)} ${Math.round(-sway * 0.4)} ${Math.round(fall)}`;
  }
  return `<path fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" d="${twigs}"/>`;
};
