import type { ComponentType } from "react";
import type { PanelName } from "./contract/PlayerChrome";
import { AudioPanel } from "./panels/AudioPanel";
import { EpisodesPanel } from "./panels/EpisodesPanel";
import { SpeedAndVersionPanel } from "./panels/SpeedAndVersionPanel";
import { SubtitlesPanel } from "./panels/SubtitlesPanel";
import { VolumePanel } from "./panels/VolumePanel";
import { usePlayer } from "./usePlayer";

const PANELS: Record<PanelName, ComponentType> = {
  volume: VolumePanel,
  subtitles: SubtitlesPanel,
  audio: AudioPanel,
  episodes: EpisodesPanel,
  settings: SpeedAndVersionPanel,
};

/** The panel that is open, if any. */
export const PlayerPanels = () => {
  const { panel } = usePlayer().chrome;
  if (panel === "none") return null;
  const Panel = PANELS[panel];
  return <Panel />;
};
