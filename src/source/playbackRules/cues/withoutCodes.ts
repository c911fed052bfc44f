const CODES = /\{\\[^}]*\}/g;

/** What is said, without the codes of the format "ASS", which many files of other formats hold, too. */
export const withoutCodes = (text: string) => text.replace(CODES, "");
