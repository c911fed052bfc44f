import type { Playback } from "../../source/contract/playback";
import type { VideoRef } from "./PlayerState";

export type SubtitleOption = {
  id: string;
  /** The server's number of the track; null for one that it doesn't count. */
  index: number | null;
  label: string;
  language: string;
  detail: string;
};

export type SubtitlesInput = { playback: Playback; videoRef: VideoRef };

/** What the player's other parts read of the subtitles. Whatever draws them may know more. */
export type SubtitleSelection = {
  /** "off" for none. */
  subtitleId: string;
  chooseSubtitle(id: string): void;
  subtitleOptions: readonly SubtitleOption[];
  /** How the search for tracks stands that the server streams. */
  service: { loading: boolean; error: string | null };
  /** The chosen track of those. */
  serviceTrackId: string | null;
  cueStream: { status: "idle" | "loading" | "ready" | "error"; error: string | null };
};
