/*
 * Draws a row of upright rays along a wavy line given in parts of the canvas. `aurora` steps from
 * the first point to the last and asks `heightAt` for both feet of each ray. The line itself seeds
 * the heights, so the same line gives the same curtain.
 */
import { type Canvas, n, type Point, pointsOf } from "../canvas";
import { randomOf } from "../random";

/**
 * Points must run from left to right. An x past the last point finds no next one and would be
 * measured on the first stretch, which is why `aurora` stops 0.001 short of the end.
 */
const heightAt = (wave: readonly Point[], x: number) => {
  const next = Math.max(
    1,
    wave.findIndex(([edge]) => edge > x),
  );
  const [fromX, fromY] = wave[next - 1]!;
  const [toX, toY] = wave[next]!;
  // Eases in and out: 0 at one point, 0.5 halfway, 1 at the next, so the line has no corners
  // there.
  const share = (1 - Math.cos(((x - fromX) / (toX - fromX)) * Math.PI)) / 2;
  return fromY + (toY - fromY) * share;
};

/** A curtain of light: overlapping rays that stand on a wavy line, each brightest at its foot. */
export const aurora = (
  c: Canvas,
  line: string,
  height: number,
  colors: readonly [edge: string, body: string, top: string],
  strength = 1,
) => {
  const wave = pointsOf(line);
  const random = randomOf(line);
  const [edge, body, top] = colors;
  const fill = c.down(`${top} 0 0`, `${top} 35 .14`, `${body} 75 .42`, `${edge} 95 .6`, `${body} 100 0`);
  const from = wave[0]![0];
  const to = wave.at(-1)![0];
  const pitch = c.w / (c.wide ? 84 : 58);
  let rays = "";
  for (let x = from * c.w; x < to * c.w - pitch; x += pitch) {
    const foot = heightAt(wave, x / c.w) * c.h;
    // The rays grow from 15% to full height over the first 0.2125 of the canvas width, so the
    // curtain does not begin with a hard edge.
    const fade = Math.min(1, (x / c.w - from) * 4 + 0.15);
    const tall = height * random.between(0.7, 1.1) * fade;
    rays += `<path d="M${n(x)} ${n(foot)}v${n(-tall)}h${n(pitch * 2)}V${n(heightAt(wave, Math.min(to - 0.001, (x + pitch * 2) / c.w)) * c.h)}z"/>`;
  }
  return `<g fill="${fill}" opacity="${strength}">${rays}</g>`;
};
