import { n } from "../canvas";

const afloat = (path: string) => (x: number, y: number, length: number, fill: string) => {
  const scale = Math.round(length * 10) / 1000;
  return `<path fill="${fill}" transform="translate(${n(x)} ${n(y)})scale(${scale})" d="${path}"/>`;
};

/** Each lies on its waterline and is 100 units long. */
export const sailingBoat = afloat(
  "M-50-6h100c-6 12-16 16-28 16h-46c-12 0-20-6-26-16zM-2-12v-98c20 30 34 62 38 92zM-7-14v-80c-14 24-24 50-28 76z",
);

export const rowingBoat = afloat("M-50-14c16 8 30 9 50 9s34-1 50-9c-4 16-14 24-28 24h-44c-14 0-24-8-28-24z");

export const freighter = afloat(
  "M-50-8h22v-20h4v-10h6v10h8v20h46l14-4c-4 10-8 16-12 22h-80c-4-4-7-10-8-18zM-4-10h14v-6h-14zM12-10h14v-9h-14z",
);
