import { useEffect, useMemo, useState } from "react";
import { count } from "../../../navigation/usage/count";
import type { Playback } from "../../../source/contract/playback";
import type { Settings } from "../../../source/contract/settings";
import type { StreamedSubtitles } from "../../../source/contract/subtitles";
import type { SubtitleCueBuffer } from "../../../source/playbackRules/cues/createCueBuffer";
import { languagesFor } from "../../../source/playbackRules/languages";
import { pickSubtitle } from "../../../source/playbackRules/pickSubtitle";
import { spokenLanguage } from "../../../source/playbackRules/spokenLanguage";
import { useSettings } from "../../../source/SettingsProvider";
import type { VideoRef } from "../engine/PlayerState";
import type { SubtitleCue } from "./fileCues/SubtitleCue";
import { useFileCues } from "./fileCues/useFileCues";
import { useSavedCues } from "./fileCues/useSavedCues";
import { findAgain, type SubtitleChoice } from "./tracks/findAgain";
import { offeredSubtitles, type SubtitleOption } from "./tracks/offeredSubtitles";
import { type CueStreamState, openCueStream } from "./tracks/openCueStream";
import { trackIn } from "./tracks/trackIds";
import { useSubtitleTracks } from "./tracks/useSubtitleTracks";

type CueStreamInput = { list: StreamedSubtitles | undefined; trackId: string | null; videoRef: VideoRef };

/** The cues of the streamed track that is chosen; null while there is none. */
const useSubtitleCueStream = ({ list, trackId, videoRef }: CueStreamInput): CueStreamState | null => {
  const [state, setState] = useState<CueStreamState | null>(null);
  const { ticket, durationSec = 0 } = list ?? {};
  const streamUrl = ticket?.streamUrl;

  useEffect(() => {
    if (!streamUrl || trackId === null) return setState(null);
    const getTime = () => videoRef.current?.currentTime ?? 0;
    return openCueStream({ streamUrl, trackId, durationSec, getTime, onChange: setState });
  }, [streamUrl, trackId, durationSec, videoRef]);

  return state;
};

type SubtitlesInput = {
  playback: Playback;
  isAfterPicture: boolean;
  videoRef: VideoRef;
  /** What the user chose while another stream of the same title played. */
  kept: SubtitleChoice | undefined;
  onChoose?(choice: SubtitleChoice): void;
};

export type SubtitleSelection = {
  /** "off" for none. */
  subtitleId: string;
  chooseSubtitle(id: string): void;
  subtitleOptions: readonly SubtitleOption[];
  /** How the search for tracks stands that the server streams. */
  service: { loading: boolean; error: string | null };
  /** How far the cues are that the server has to be asked for. */
  cueStream: { status: "idle" | "loading" | "ready" | "error"; error: string | null };
  /** The cues of a saved or a streamed track; null for any other choice. */
  buffer: SubtitleCueBuffer | null;
  /** The cues of a choice that comes as one file. */
  cues: readonly SubtitleCue[];
};

const wishesFor = (playback: Playback, settings: Settings | undefined) => ({
  mode: settings?.subtitleMode,
  subtitleLanguage: languagesFor(settings, playback.anime ?? false).subtitleLanguage,
  audioLanguage: spokenLanguage(playback),
});

/** The subtitles that can be had for a playback, and the user's choice among them. */
export const useSubtitles = ({
  playback,
  isAfterPicture,
  videoRef,
  kept,
  onChoose,
}: SubtitlesInput): SubtitleSelection => {
  const settings = useSettings();
  const { list, loading, error } = useSubtitleTracks(playback.subtitleService, isAfterPicture);
  const tracks = list?.tracks;
  const subtitleOptions = useMemo(() => offeredSubtitles(playback, tracks ?? []), [playback, tracks]);

  // Better tracks may still be found while the film plays. What the user chose stays.
  const [chosenId, setChosenId] = useState<string>();
  const chosenBefore = kept === "off" ? kept : kept && findAgain(kept, subtitleOptions)?.id;
  const bySettings = () => pickSubtitle(subtitleOptions, wishesFor(playback, settings))?.id ?? "off";
  // One that was chosen before may still be found, so that nothing else takes its place meanwhile.
  const subtitleId = chosenId ?? chosenBefore ?? (kept && loading ? "off" : bySettings());

  const cueStream = useSubtitleCueStream({ list, trackId: trackIn("streamed", subtitleId), videoRef });
  const savedCues = useSavedCues(playback.offlineSubtitles?.downloadId, trackIn("saved", subtitleId));
  const { cues, status } = useFileCues(subtitleId, playback);

  return {
    subtitleId,
    chooseSubtitle(id) {
      count("subtitles.change");
      setChosenId(id);
      onChoose?.(subtitleOptions.find((option) => option.id === id) ?? "off");
    },
    subtitleOptions,
    service: { loading, error },
    cueStream: cueStream ?? { status, error: null },
    buffer: cueStream?.buffer ?? savedCues,
    cues,
  };
};
