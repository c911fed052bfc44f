/*
 * Walks the lines once: a time line opens a cue, the lines up to the next blank one are its text,
 * and anything else is skipped.
 */
import type { SubtitleCue } from "./SubtitleCue";
import { withoutMarkup } from "./withoutMarkup";

const TIME = String.raw`((?:\d+:)?\d{1,2}:\d{2})[,.](\d{1,3})`;
const TIMING = new RegExp(String.raw`^\s*${TIME}\s*-->\s*${TIME}`);

export const parseSrt = (text: string): SubtitleCue[] => {
  const lines = text.replace(/^\ufeff/, "").split(/\r\n|\r|\n/);
  const cues: SubtitleCue[] = [];
  for (let index = 0; index < lines.length; index += 1) {
    const timing = TIMING.exec(lines[index]!);
    if (!timing) continue;
    const first = index + 1;
    // Moves the outer index too, so text isn't looked at again as a time.
    while (lines[index + 1]?.trim()) index += 1;
    const spoken = withoutMarkup(lines.slice(first, index + 1).join("\n")).trim();
    if (spoken) cues.push({ start: toSec(timing[1]!, timing[2]!), end: toSec(timing[3]!, timing[4]!), text: spoken });
  }
  return cues;
};

/**
 * "01:02" with the fraction "5" gives 1 × 60 + 2 + 0.5 = 62.5.
 */
const toSec = (clock: string, fraction: string) =>
  clock.split(":").reduce((sum, part) => sum * 60 + Number(part), 0) + Number(`0.${fraction}`);
