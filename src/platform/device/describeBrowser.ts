import type { NamedDevice } from "./types";

type Marks = readonly (readonly [mark: RegExp, name: string])[];

// The first match counts: nearly every browser also names Chrome and Safari.
const BROWSERS: Marks = [
  [/Edg\//, "Edge"],
  [/OPR\//, "Opera"],
  [/Firefox\//, "Firefox"],
  [/SamsungBrowser\//, "Samsung Internet"],
  [/Chrome\/|CriOS\//, "Chrome"],
  [/Safari\//, "Safari"],
];

const SYSTEMS: Marks = [
  [/Android/, "Android"],
  [/iPhone|iPod/, "iPhone"],
  [/iPad/, "iPad"],
  [/Windows/, "Windows"],
  [/Mac OS X|Macintosh/, "Mac"],
  [/CrOS/, "ChromeOS"],
  [/Linux/, "Linux"],
];

const PLATFORMS: Readonly<Record<string, NamedDevice["platform"]>> = { Android: "android", iPhone: "ios", iPad: "ios" };

const nameOf = (marks: Marks, userAgent: string) => marks.find(([mark]) => mark.test(userAgent))?.[1];

/** "Firefox on Windows". An iPad says that it is a Mac, but no Mac takes several fingers. */
export const describeBrowser = (userAgent: string, touch: boolean): NamedDevice => {
  const browser = nameOf(BROWSERS, userAgent) ?? "Browser";
  const found = nameOf(SYSTEMS, userAgent);
  const system = found === "Mac" && touch && userAgent.includes("Macintosh") ? "iPad" : found;
  return { name: system ? `${browser} on ${system}` : browser, platform: PLATFORMS[system ?? ""] ?? "web" };
};
