import type {
  OfflineSubtitleTrack,
  Playback,
  PlaybackSubtitle,
  SideSubtitle,
} from "../../../../source/contract/playback";
import type { StreamedSubtitleTrack } from "../../../../source/contract/subtitles";
import { describeLanguage } from "../../../../source/playbackRules/describeLanguage";
import { choiceOf } from "./trackIds";

export type SubtitleOption = {
  id: string;
  /** The server's number of the track; null for one that it doesn't count. */
  index: number | null;
  label: string;
  language: string;
  detail: string;
};

/** What the user can choose, with what the choice at the start goes by. */
export type OfferedSubtitle = SubtitleOption & Partial<Pick<PlaybackSubtitle, "isForced" | "isDefault" | "isAside">>;

const ORIGINS = { embedded: "IN FILE", external: "EXTERNAL", addon: "ONLINE" };

const labelOf = (language: string | undefined, title = "") => {
  const name = describeLanguage(language);
  return title && title.toLowerCase() !== name.toLowerCase() ? `${name} · ${title}` : name;
};

/** Saved tracks are named after the server's number of them: "e3" was in the file, "x3" beside it. */
export const savedSubtitleIndex = (trackId: string) => {
  const number = /^[ex](\d+)$/.exec(trackId)?.[1];
  return number === undefined ? null : Number(number);
};

const fromDownload = ({ id, label, language, detail }: OfflineSubtitleTrack): OfferedSubtitle => ({
  id: choiceOf("saved", id),
  index: savedSubtitleIndex(id),
  label: labelOf(language, label),
  language,
  detail,
});

const fromStream = (track: StreamedSubtitleTrack): OfferedSubtitle => {
  const { id, index, language = "", title, codec, kind, source = "embedded", isForced } = track;
  const format = kind === "image" ? "IMAGE" : codec?.toUpperCase();
  return {
    id: choiceOf("streamed", id),
    index,
    label: labelOf(language, title),
    language,
    detail: [ORIGINS[source], format, isForced && "FORCED"].filter(Boolean).join(" · "),
    isForced,
  };
};

const fromServer = ({ url: _, ...subtitle }: PlaybackSubtitle): OfferedSubtitle => ({
  ...subtitle,
  index: /^\d+$/.test(subtitle.id) ? Number(subtitle.id) : null,
});

const besideFile = ({ id, label, language = "", detail, forced }: SideSubtitle): OfferedSubtitle => ({
  id: choiceOf("side", id),
  index: null,
  label,
  language,
  detail,
  isForced: forced,
});

/** The subtitles of the best place that has any, and the files beside the video. */
export const offeredSubtitles = (
  { subtitles, offlineSubtitles, sideSubtitles = [] }: Playback,
  streamed: readonly StreamedSubtitleTrack[],
): OfferedSubtitle[] => {
  const places = [
    offlineSubtitles?.tracks.map(fromDownload) ?? [],
    streamed.filter(({ supported }) => supported).map(fromStream),
    subtitles.map(fromServer),
  ];
  return [...(places.find(({ length }) => length > 0) ?? []), ...sideSubtitles.map(besideFile)];
};
