import type { Playback } from "../../source/contract/playback";
import type { StreamingQuality } from "../../source/contract/settings";
import { playingAsLine } from "../../source/playbackRules/playingAs";
import { STREAMING_QUALITIES } from "../../source/streamingQuality";
import { ChoiceKeys } from "./ChoiceKeys";
import { PanelNote } from "./PanelNote";
import { Section } from "./Section";

export type QualitySectionProps = { playback: Playback; onQuality(quality: StreamingQuality): void };

const CHOICES = STREAMING_QUALITIES.map(({ value, label, detail }) => ({
  value,
  label,
  spoken: `Quality ${label}: ${detail}`,
}));

export const QualitySection = ({ playback, onQuality }: QualitySectionProps) => {
  const { quality = "auto", qualityLocked, playingAs } = playback;
  return (
    <Section heading="QUALITY" testID="player-quality">
      <ChoiceKeys
        name="Quality"
        choices={CHOICES}
        isChosen={(value) => value === quality}
        onChoose={onQuality}
        disabled={qualityLocked}
      />
      {qualityLocked && <PanelNote testID="player-quality-locked">SET BY YOUR SERVER'S ADMIN</PanelNote>}
      {playingAs && (
        <PanelNote testID="player-playing-as">{`PLAYING AS · ${playingAsLine(playingAs).toUpperCase()}`}</PanelNote>
      )}
    </Section>
  );
};
