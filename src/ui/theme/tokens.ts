import { isWeb } from "../metrics/platform";
import { makeAccent } from "./accent";

export type { Accent } from "./accent";

/** In a page the theme's custom property, with the plain value until a theme is written. */
const themed = (property: string, value: string) => (isWeb ? `var(${property}, ${value})` : value);

export const colors = {
  bg: themed("--vm-bg", "#0b0d12"),
  text: "#eef2f7",
  textSoft: "#d6dce6",
  muted: "#aab3c1",
  faint: "#8a93a3",
  onAccent: "#03151b",
  success: "#39ff9f",
  warning: "#ffcf33",
  danger: "#e5484d",
  dangerText: "#ffc2c4",
  /** Red, green and blue, to be written inside an rgba() colour. */
  glassFill: "16,19,26",
  line: themed("--vm-line", "rgba(255,255,255,0.14)"),
  lineStrong: themed("--vm-line-strong", "rgba(255,255,255,0.2)"),
  well: "rgba(6,8,12,0.55)",
};

export const accents = [
  makeAccent("cyan", "#00d2ff", "#007f9c"),
  makeAccent("green", "#39ff9f", "#179a5c"),
  makeAccent("yellow", "#ffcf33", "#a8840f"),
  makeAccent("pink", "#ff5fa2", "#a8336a"),
  makeAccent("orange", "#ff9a3c"),
  makeAccent("purple", "#b98cff"),
  makeAccent("red", "#ff6b6b"),
  makeAccent("blue", "#6fa8ff"),
  makeAccent("lime", "#c6f432"),
  makeAccent("silver", "#dfe6ef", "#7c8796"),
] as const;

/** Devices look for one font by its name alone; the guide lists those that the app shells bring along. */
const font = (name: string, others: string) => (isWeb ? `'${name}', ${others}` : name);

export const fonts = {
  display: font("Chakra Petch", "system-ui, sans-serif"),
  mono: font("JetBrains Mono", "ui-monospace, monospace"),
};

export const radii = { sm: 8, md: 12, lg: 16, xl: 20, xxl: 26 };

/** From which window width on a layout is no longer a phone's, and a content area is wide. */
export const breakpoints = { phone: 720, wide: 1600 };

export type Medal = (typeof medals)[number];

/** The looks of ranks 1, 2 and 3. */
export const medals = [
  {
    fill: "linear-gradient(180deg, #fff1a8 0%, #ffd23f 45%, #e9a70f 100%)",
    solid: "#ffd23f",
    text: "#3b2500",
    wall: "#9a6a00",
    rim: "#fff4c2",
    halo: "rgba(255,200,40,0.55)",
    suffix: "ST",
  },
  {
    fill: "linear-gradient(180deg, #ffffff 0%, #dfe5ee 45%, #a9b4c4 100%)",
    solid: "#dfe5ee",
    text: "#1b222c",
    wall: "#66717f",
    rim: "#ffffff",
    halo: "rgba(220,230,245,0.35)",
    suffix: "ND",
  },
  {
    fill: "linear-gradient(180deg, #ffd2b0 0%, #e59460 45%, #b35a2a 100%)",
    solid: "#e59460",
    text: "#2c1004",
    wall: "#6f3314",
    rim: "#ffd9bf",
    halo: "rgba(230,140,80,0.35)",
    suffix: "RD",
  },
] as const;
