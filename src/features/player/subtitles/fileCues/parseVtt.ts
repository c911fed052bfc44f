import { withCharacters } from "../../../../lib/withCharacters";
import type { SubtitleCue } from "./SubtitleCue";
import { withoutMarkup } from "./withoutMarkup";

const ARROW = "-->";

/** The cues in the file's own order. Notes, styles and whatever else holds no time are skipped. */
export const parseVtt = (text: string): SubtitleCue[] =>
  text
    .replace(/\r/g, "")
    .split(/\n{2,}/)
    .flatMap(parseBlock);

const parseBlock = (block: string): SubtitleCue[] => {
  const lines = block.split("\n");
  const timing = lines.findIndex((line) => line.includes(ARROW));
  if (timing < 0) return [];
  const text = withCharacters(withoutMarkup(lines.slice(timing + 1).join("\n"))).trim();
  if (!text) return [];
  // Settings for the cue's place may follow the end.
  const [start = "", end = ""] = lines[timing]!.split(ARROW);
  return [{ start: toSec(start), end: toSec(end.trim().split(/\s/)[0]!), text }];
};

const toSec = (time: string) => {
  const parts = time.trim().replace(",", ".").split(":").map(Number);
  const [hours, minutes, seconds] = parts.length === 3 ? parts : [0, ...parts];
  return hours! * 3600 + minutes! * 60 + seconds!;
};
