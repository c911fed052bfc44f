import type { TextCue } from "../../contract/subtitles";

/** What draws a sign's background: "{\p1}m 0 0 l 300 0 300 50{\p0}". */
const DRAWN = /\{[^}]*\\p[1-9][^}]*\}.*?(?=\{[^}]*\\p0|$)/g;
const CODES = /\{[^}]*\}/g;

const wordsOf = (text: string) =>
  text.replace(DRAWN, "").replace(CODES, "").replace(/\\n/gi, "\n").replaceAll("\\h", "\u00a0").trim();

const toSec = (time = "") => time.split(":").reduce((sum, part) => sum * 60 + Number(part), 0);

/**
 * A song's animated syllables are lines of their own, with the effect "fx". What is sung stands as a whole in the comment
 * that they were made from; other comments are notes of the subtitles' makers.
 */
const isShown = (kind: string, effect = "") =>
  kind === "Comment" ? /^\s*karaoke\s*$/i.test(effect) : !/^\s*fx\s*$/i.test(effect);

const LINE = /^(Format|Dialogue|Comment):(.*)$/gm;

/** What is said in a file of the format "ASS" or "SSA". */
export const parseAss = (file: string): TextCue[] => {
  let names = ["Layer", "Start", "End", "Style", "Name", "MarginL", "MarginR", "MarginV", "Effect", "Text"];
  const cues: TextCue[] = [];
  for (const [, kind = "", line = ""] of file.slice(file.search(/^\[Events\]/im)).matchAll(LINE)) {
    const values = line.split(",");
    const fieldNamed = (name: string) => values[names.indexOf(name)];
    if (kind === "Format") names = values.map((name) => name.trim());
    else if (isShown(kind, fieldNamed("Effect"))) {
      // It stands last, and has commas of its own.
      const t = wordsOf(values.slice(names.indexOf("Text")).join(","));
      if (t) cues.push({ type: "cue", s: toSec(fieldNamed("Start")), e: toSec(fieldNamed("End")), t });
    }
  }
  return cues;
};
