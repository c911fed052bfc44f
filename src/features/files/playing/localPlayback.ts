import { bareTitle } from "../../../source/bareTitle";
import type { Playback } from "../../../source/contract/playback";
import type { Title } from "../../../source/contract/titles";
import type { LocalFileItem } from "../LocalFileItem";

/** What the player is told of a file. */
export const localPlayback = ({ uri, folder, subtitles }: LocalFileItem, startSec?: number): Playback => ({
  url: uri,
  kind: "direct",
  poster: "",
  ...(startSec !== undefined && { startSec }),
  subtitles: [],
  audioTracks: [],
  ...(subtitles.length > 0 && { sideSubtitles: subtitles }),
  label: folder,
});

/** The player shows titles: a file is a film of which only the name is known, and at times the length. */
export const localTitle = ({ key, name, durationSec }: LocalFileItem): Title =>
  bareTitle({ id: key, kind: "movie", name, ...(durationSec && { runtimeMin: durationSec / 60 }) });
