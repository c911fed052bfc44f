/*
 * Draws whichever panel the player's chrome names as open, or nothing at all. The panels get no
 * props: AudioPanel takes its tracks and what choosing one does from usePlayer, so it can only be
 * drawn where that hook works.
 */
import type { ComponentType } from "react";
import type { PanelName } from "./controls/usePlayerChrome";
import { ChoiceList } from "./panels/ChoiceList";
import { EpisodesPanel } from "./panels/EpisodesPanel";
import { PanelFrame } from "./panels/PanelFrame";
import { SpeedAndVersionPanel } from "./panels/SpeedAndVersionPanel";
import { SubtitlesPanel } from "./panels/SubtitlesPanel";
import { VolumePanel } from "./panels/VolumePanel";
import { usePlayer } from "./usePlayer";

const AudioPanel = () => {
  const { played, choices, chrome } = usePlayer();
  return (
    <PanelFrame label="Audio" width={400}>
      <ChoiceList
        heading="AUDIO"
        name="Audio tracks"
        choices={played.playback.audioTracks}
        chosenId={choices.audioTrackId}
        onChoose={chrome.choose(choices.chooseAudio)}
      />
    </PanelFrame>
  );
};

/**
 * A PanelName without a component here fails to compile. "none" has no entry, so PlayerPanels has
 * to return before it looks one up.
 */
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
