import type { AudioPanelProps } from "../contract/panels";
import { ChoiceList } from "./ChoiceList";
import { PanelFrame } from "./PanelFrame";

export const AudioPanel = ({ anchor, tracks, selectedId, onChoose }: AudioPanelProps) => (
  <PanelFrame anchor={anchor} label="Audio" width={400}>
    <ChoiceList heading="AUDIO" name="Audio tracks" choices={tracks} chosenId={selectedId} onChoose={onChoose} />
  </PanelFrame>
);
