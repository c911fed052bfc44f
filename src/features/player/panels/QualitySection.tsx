/*
 * Lets the viewer pick a streaming quality and explains below the buttons what limits or shapes
 * it. The chosen value comes from the player's playback and a press goes back through its choices,
 * so nothing is kept here.
 */
import { playingAsLine } from "../../../source/playbackRules/playingAs";
import { STREAMING_QUALITIES } from "../../../source/streamingQuality";
import { usePlayer } from "../usePlayer";
import { ChoiceButtons } from "./ChoiceButtons";
import { PanelNote } from "./PanelNote";
import { Section } from "./Section";

/**
 * An absent detail is dropped before joining, so a bare label reads "Quality 10 Mbps" with no
 * colon left over.
 */
const CHOICES = STREAMING_QUALITIES.map(({ value, label, detail }) => ({
  value,
  label,
  spoken: `Quality ${[label, detail].filter(Boolean).join(": ")}`,
}));

export const QualitySection = () => {
  const { played, choices } = usePlayer();
  // A playback that names no quality counts as "auto", so one button is still marked.
  const { quality = "auto", qualityLocked, playingAs } = played.playback;
  return (
    <Section heading="QUALITY" testID="player-quality">
      <ChoiceButtons
        name="Quality"
        choices={CHOICES}
        isChosen={(value) => value === quality}
        onChoose={choices.chooseQuality}
        disabled={qualityLocked}
      />
      {qualityLocked && <PanelNote testID="player-quality-locked">SET BY YOUR SERVER'S ADMIN</PanelNote>}
      {playingAs && (
        <PanelNote testID="player-playing-as">{`PLAYING AS · ${playingAsLine(playingAs).toUpperCase()}`}</PanelNote>
      )}
    </Section>
  );
};
