import { createContext, useContext } from "react";
import type { Playback, SkipSegment } from "../../source/contract/playback";
import type { Episode, Title, Trailer } from "../../source/contract/titles";
import type { PlayerChrome } from "./controls/usePlayerChrome";
import type { PlaybackSpeed, PlayerState } from "./engine/PlayerState";
import type { SeekBar } from "./keys/useSeekBarRemote";
import type { FramePictures } from "./previews/FramePictures";
import type { SegmentSkip } from "./previews/useSegmentSkip";
import type { ScreenModes } from "./screen/useFullscreenAndPip";
import type { SubtitleSelection } from "./subtitles/useSubtitles";
import type { TrackChoices } from "./useTrackChoices";

export type Played = {
  title: Title;
  playback: Playback;
  /** Another playback is on its way, which this one only waits for. */
  renewing: boolean;
  /** Why another one couldn't be had. */
  renewalError?: unknown;
  episodeId?: string;
  /** Absent while it loads, too. */
  episode?: Episode;
  trailerId?: string;
  trailer?: Trailer;
  /** A file of the device, of which no server knows. */
  isFile: boolean;
};

type UpNext = {
  /** What follows, if anything does. */
  episode: Episode | undefined;
  /** It is offered over the picture. */
  shown: boolean;
  /** The user doesn't want it. */
  hidden: boolean;
  /** It plays by itself once this one has ended. */
  autoplay: boolean;
  play(): void;
  hide(): void;
};

type Skipping = SegmentSkip & {
  /** Undefined until they have loaded. */
  segments: readonly SkipSegment[] | undefined;
  /** The one under the playhead. */
  segment: SkipSegment | undefined;
};

/**
 * All that can be known of the player, and done with it. What moves several times a second isn't told by a new value:
 * the playhead and the seek bar's preview are listened to where they are drawn.
 */
export type Player = {
  played: Played;
  video: PlayerState;
  speed: PlaybackSpeed;
  subtitles: SubtitleSelection;
  choices: TrackChoices;
  seasonEpisodes: readonly Episode[];
  upNext: UpNext;
  skipping: Skipping;
  /** What the video shows at other moments; absent where that can't be had. */
  pictures: FramePictures | undefined;
  seekBar: SeekBar;
  chrome: PlayerChrome;
  screen: ScreenModes;
  /** Starts anew, where the video stands. */
  retry(): void;
};

export const PlayerContext = createContext<Player | undefined>(undefined);

/** The player around the caller. */
export const usePlayer = (): Player => {
  const player = useContext(PlayerContext);
  if (!player) throw new Error("There is no player around this.");
  return player;
};
