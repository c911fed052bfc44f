export type CueRun = { text: string; italic: boolean; bold: boolean; underline: boolean };

const STYLES = { i: "italic", b: "bold", u: "underline" } as const;
/** A tag, text up to the next bracket, or a bracket that begins no tag. */
const PIECES = /<(\/?)([ibu])>|[^<]+|</gi;

/** The lines of a cue's text, each in runs of one style. Only these six tags are markup; anything else is text. */
export const parseCueMarkup = (text: string): CueRun[][] => {
  let style = { italic: false, bold: false, underline: false };
  return text.split("\n").map((line) => {
    const runs: CueRun[] = [];
    for (const [piece, slash, letter] of line.matchAll(PIECES)) {
      if (letter) style = { ...style, [STYLES[letter.toLowerCase() as keyof typeof STYLES]]: !slash };
      else runs.push({ text: piece, ...style });
    }
    return runs;
  });
};
