import type { PlaybackAudioTrack } from "../../source/contract/playback";
import type { AnchorRect } from "../../ui/overlays/anchor";
import { ChoiceList } from "./ChoiceList";
import { PanelFrame } from "./PanelFrame";

type AudioPanelProps = {
  anchor: AnchorRect | null;
  tracks: readonly PlaybackAudioTrack[];
  selectedId: string;
  onChoose(id: string): void;
};

export const AudioPanel = ({ anchor, tracks, selectedId, onChoose }: AudioPanelProps) => (
  <PanelFrame anchor={anchor} label="Audio" width={400}>
    <ChoiceList heading="AUDIO" name="Audio tracks" choices={tracks} chosenId={selectedId} onChoose={onChoose} />
  </PanelFrame>
);
