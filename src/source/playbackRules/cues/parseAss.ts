import type { TextCue } from "../../contract/subtitles";

/** Kind, start, end, effect and text. Between them stand layer, style, speaker and margins. */
const EVENT = /^(Dialogue|Comment):[^,]*,([^,]*),([^,]*),(?:[^,]*,){5}([^,]*),(.*)$/gm;

/** What draws a sign's background: "{\p1}m 0 0 l 300 0 300 50{\p0}". */
const DRAWN = /\{[^}]*\\p[1-9][^}]*\}.*?(?=\{[^}]*\\p0|$)/g;
const CODES = /\{[^}]*\}/g;
const SPACES: Readonly<Record<string, string>> = { "\\N": "\n", "\\n": " ", "\\h": "\u00a0" };

/**
 * A song's animated syllables are lines of their own, with the effect "fx". What is sung stands as a whole in the comment
 * that they were made from; other comments are notes of the subtitles' makers.
 */
const isShown = (kind: string, effect: string) => (kind === "Comment" ? effect === "karaoke" : effect !== "fx");

const toSec = (time: string) => time.split(":").reduce((sum, part) => sum * 60 + Number(part), 0);

const wordsOf = (text: string) =>
  text
    .replace(DRAWN, "")
    .replace(CODES, "")
    .replace(/\\[Nnh]/g, (code) => SPACES[code]!)
    .trim();

/** What is said in a file of the format "ASS" or "SSA". */
export const parseAss = (file: string): TextCue[] =>
  [...file.matchAll(EVENT)]
    .filter(([, kind = "", , , effect = ""]) => isShown(kind, effect.trim().toLowerCase()))
    .map(([, , start = "", end = "", , text = ""]) => ({
      type: "cue" as const,
      s: toSec(start),
      e: toSec(end),
      t: wordsOf(text),
    }))
    .filter(({ t }) => t);
