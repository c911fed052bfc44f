import type { Playback, PlaybackAudioTrack } from "../../source/contract/playback";
import type { StreamingQuality } from "../../source/contract/settings";
import type { Episode } from "../../source/contract/titles";
import type { AnchorRect } from "../../ui/overlays/anchor";
import type { SubtitleOption } from "./subtitles";

type PanelProps = {
  /** The place of the key that opened it; null on devices. */
  anchor: AnchorRect | null;
};

export type VolumePanelProps = PanelProps & {
  volume: number;
  muted: boolean;
  onVolume(volume: number): void;
  onToggleMute(): void;
};

export type AudioPanelProps = PanelProps & {
  tracks: readonly PlaybackAudioTrack[];
  selectedId: string;
  onChoose(id: string): void;
};

export type SubtitlesPanelProps = PanelProps & {
  /** "off" for none. */
  subtitleId: string;
  options: readonly SubtitleOption[];
  onChoose(id: string): void;
  searching: boolean;
  listFailed: boolean;
  trackFailed: boolean;
  trackError: string | null;
};

export type EpisodesPanelProps = PanelProps & {
  titleId: string;
  episodeId?: string;
  episodes: readonly Episode[];
};

/** A finished download of what plays. */
export type SavedVersion = { id: string; quality: string; sizeGb?: number };

export type SpeedAndVersionPanelProps = PanelProps & {
  titleId: string;
  episodeId?: string;
  playback: Playback;
  speed: number;
  onSpeed(speed: number): void;
  downloads: readonly SavedVersion[];
  /** False for a file of the device, which has no others. */
  versions?: boolean;
  /** The id of a version, or "offline:" and that of a download. */
  onVersion(choice: string): void;
  onQuality(quality: StreamingQuality): void;
};
