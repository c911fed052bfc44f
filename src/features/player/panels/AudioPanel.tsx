/*
 * Lists the audio tracks of what is playing, marks the current one and hands a choice to the
 * player through `chrome.choose`.
 */
import { usePlayer } from "../usePlayer";
import { ChoiceList } from "./ChoiceList";
import { PanelFrame } from "./PanelFrame";

export const AudioPanel = () => {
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
