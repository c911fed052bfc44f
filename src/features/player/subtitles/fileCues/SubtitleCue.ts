/** One text of a subtitle file, without markup. Times are in seconds. */
export type SubtitleCue = { start: number; end: number; text: string };
