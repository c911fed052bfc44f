/*
 * Offers preview pictures that are fetched one per moment, at an address made of `base`, time,
 * width and length. `find` and `warmUp` fill the same map, so a picture fetched ahead can later
 * stand in for its neighbours.
 */
import { loadImage } from "../../../ui/art/loadImage";
import type { FramePictures } from "./FramePictures";

const STEP_SEC = 10;
const WIDTH = 240;
const MOST_AHEAD = 30;
const LEAST_APART_SEC = 60;
const LOADS_AT_ONCE = 2;

const toStep = (sec: number) => Math.round(sec / STEP_SEC) * STEP_SEC;

/** Moments spread over the whole video. */
export const momentsAhead = (durationSec: number): number[] => {
  // 6000 s give 30 moments 200 s apart, from 100 s on; 600 s give 10, 60 s apart, from 30 s on.
  // Below 60 s there are none.
  const apart = Math.max(LEAST_APART_SEC, durationSec / MOST_AHEAD);
  const moments = Array.from({ length: Math.floor(durationSec / apart) }, (_, index) => toStep((index + 0.5) * apart));
  return [...new Set(moments)];
};

/** Pictures that the server makes one by one. Until one is there, the nearest that is stands in for it. */
export const servicePictures = (base: string, durationSec: number): FramePictures => {
  const loaded = new Map<number, string>();

  const load = async (sec: number) => {
    const src = `${base}&t=${sec}&w=${WIDTH}&d=${Math.floor(durationSec)}`;
    // A failed load leaves no entry, so the next call tries again.
    if (!loaded.has(sec) && (await loadImage(src))) loaded.set(sec, src);
    return loaded.get(sec);
  };

  const nearest = (sec: number) => {
    const [first, ...others] = loaded.keys();
    if (first === undefined) return undefined;
    const closest = others.reduce((best, at) => (Math.abs(at - sec) < Math.abs(best - sec) ? at : best), first);
    return loaded.get(closest);
  };

  return {
    stepSec: STEP_SEC,
    restMs: 40,
    async find(sec, show) {
      const standIn = nearest(sec);
      if (standIn) show({ src: standIn });
      const src = await load(toStep(sec));
      if (src) show({ src });
    },
    async warmUp(isWanted) {
      const moments = momentsAhead(durationSec);
      // Both workers take from one list, so no moment is fetched twice.
      const work = async () => {
        for (let sec = moments.shift(); sec !== undefined && isWanted(); sec = moments.shift()) await load(sec);
      };
      await Promise.all(Array.from({ length: LOADS_AT_ONCE }, work));
    },
  };
};
