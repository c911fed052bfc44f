import type { Playback, SkipSegment } from "../../source/contract/playback";
import type { Episode, Title, Trailer } from "../../source/contract/titles";
import type { SeekBarRemote } from "../../ui/transport/SeekBarRemote";
import type { PlayerChrome } from "../contract/PlayerChrome";
import type { PlayerState } from "../contract/PlayerState";
import type { ScreenModes } from "../contract/ScreenModes";
import type { ScrubPreviewState } from "../previews/useScrubPreview";

export type PlayerControlsProps = {
  title: Title;
  episode: Episode | undefined;
  episodeId?: string;
  trailer: Trailer | undefined;
  playback: Playback;
  video: PlayerState;
  chrome: PlayerChrome;
  screen: ScreenModes;
  scrub: ScrubPreviewState;
  seekBar: SeekBarRemote;
  segments: readonly SkipSegment[] | undefined;
  subtitlesOn: boolean;
  speed: number;
  /** The card with the next episode is there. On a television it keeps the focus. */
  upNextShown?: boolean;
  /** A file of the device plays, not a title of the server. */
  file?: boolean;
};
