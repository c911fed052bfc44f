/** A line of text, with italic, bold and underline tags. Times are in seconds. */
export type TextCue = {
  type: "cue";
  s: number;
  e: number;
  t: string;
  /** It belongs at the top of the picture. */
  top?: boolean;
};

/** A picture that stays until the next one comes; without parts it only ends the one before. */
export type PictureCue = {
  type: "img";
  s: number;
  /** The size of the canvas that the parts lie on. */
  w: number;
  h: number;
  /** `d` is a PNG, as Base64. */
  i: readonly { x: number; y: number; w: number; h: number; d: string }[];
};

/** One line of the server's reply. `covered` and `coveredTo` tell how far it has read the file, in seconds. */
export type SubtitleStreamEvent =
  | TextCue
  | PictureCue
  | { type: "progress"; covered: readonly (readonly [from: number, to: number])[]; complete: boolean }
  | { type: "end"; partial?: boolean; coveredTo?: number; complete?: boolean }
  | { type: "error"; message: string };

export type StreamedSubtitleTrack = {
  id: string;
  /** The server's number of the track; null for one that it doesn't count. */
  index: number | null;
  language?: string;
  title?: string;
  codec?: string;
  kind?: "text" | "image";
  /** Within the media file, beside it, or found online. */
  source?: "embedded" | "external" | "addon";
  isForced?: boolean;
  /** False for one that can only be drawn into the picture. */
  supported?: boolean;
  /** The higher, the better it fits; of those found online. */
  score?: number;
};

/** Where one version's subtitles are read. The addresses carry their own right to be read. */
export type SubtitleTicket = { tracksUrl: string; streamUrl: string; prefetchUrl: string };

export type SubtitleTrackList = {
  tracks: StreamedSubtitleTrack[];
  /** 0 when the server doesn't know the film's length. */
  durationSec: number;
  /** The server has stopped looking for more. */
  complete: boolean;
};

export type StreamedSubtitles = SubtitleTrackList & { ticket: SubtitleTicket };
