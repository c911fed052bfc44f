/**
 * A "<" with no ">" after it stays, as in "<3".
 */
export const withoutTags = (text: string) => text.replace(/<[^>]+>/g, "");
