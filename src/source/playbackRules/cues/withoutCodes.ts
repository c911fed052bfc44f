/** What draws a sign's background: "{\p1}m 0 0 l 300 0 300 50{\p0}". */
const DRAWN = /\{[^}]*\\p[1-9][^}]*\}[\s\S]*?(?=\{[^}]*\\p0|$)/g;
const CODES = /\{\\[^}]*\}/g;
/** Some servers remove the codes around a shape, and leave the shape. */
const SHAPE_ALONE = /^\s*m(?:\s+(?:[mnlbspc]|-?[\d.]+))+\s*$/i;

/** What is said, without the effects of the format "ASS", which servers hand on as they are. */
export const withoutCodes = (text: string) => text.replace(DRAWN, "").replace(CODES, "").replace(SHAPE_ALONE, "");
