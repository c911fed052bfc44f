import { FILM_SECONDS } from "./filmLength";

export type Cue = { from: number; to: number; text: string };

const SECONDS_BETWEEN_CUES = 4;
const CUE_SECONDS = 3;

const clock = (seconds: number) => `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, "0")}`;

const LINES: Readonly<Record<string, (time: string) => string>> = {
  eng: (time) => `It is <i>${time}</i>, and all is well.`,
  fra: (time) => `Il est <i>${time}</i>, et tout va bien.`,
  spa: (time) => `Son las <i>${time}</i>, y todo va bien.`,
  deu: (time) => `Es ist <i>${time}</i>, und alles ist gut.`,
};

/** A line every few seconds that names its own time, so that anybody can see whether it comes when it should. */
export const cuesIn = (language: string): Cue[] =>
  Array.from({ length: Math.floor(FILM_SECONDS / SECONDS_BETWEEN_CUES) }, (_, index) => {
    const from = index * SECONDS_BETWEEN_CUES;
    return { from, to: from + CUE_SECONDS, text: (LINES[language] ?? LINES.eng!)(clock(from)) };
  });

const stamp = (seconds: number) => new Date(seconds * 1000).toISOString().slice(11, 23);

export const toVtt = (cues: readonly Cue[]) =>
  `WEBVTT\n\n${cues.map(({ from, to, text }) => `${stamp(from)} --> ${stamp(to)}\n${text}\n`).join("\n")}`;

/** What makers of styled subtitles leave in them. Nothing but the file's own format says that it isn't to be seen. */
const NOTE: Cue = { from: 0, to: FILM_SECONDS, text: "Timed by Ana" };

/** A styled track as the server turns it into other formats. */
export const withNote = (cues: readonly Cue[]) => [NOTE, ...cues];

const line = (kind: string, { from, to, text }: Cue) => {
  const styled = text.replace(/<(\/?)i>/g, (_, slash) => `{\\i${slash ? 0 : 1}}`);
  return `${kind}: 0,${stamp(from).slice(1, 11)},${stamp(to).slice(1, 11)},Default,,0,0,0,,${styled}\n`;
};

export const toAss = (cues: readonly Cue[]) =>
  `[Events]\n${line("Comment", NOTE)}${cues.map((cue) => line("Dialogue", cue)).join("")}`;
