import { withCharacters } from "./withCharacters";

const LINE_END = /<br\s*\/?>|<\/(?:p|div|li)>/gi;
const TAG = /<\/?[a-z][^<>]*>/gi;

/** What a text says that may be written in HTML, as some sources of metadata write their descriptions. */
export const plainText = (text: string | undefined): string => {
  if (!text) return "";
  if (!/[<&]/.test(text)) return text;
  return withCharacters(text.replace(LINE_END, "\n").replace(TAG, ""))
    .replaceAll("\u00a0", " ")
    .replace(/[ \t]*\n[ \t]*/g, "\n")
    .replace(/\n{3,}/g, "\n\n")
    .trim();
};
