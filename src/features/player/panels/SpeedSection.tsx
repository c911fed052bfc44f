/*
 * Offers the playback speeds as buttons, marks the player's current one and passes a press to its
 * setter.
 */
import { isSpeed, SPEEDS, speedLabel } from "../engine/speeds";
import { usePlayer } from "../usePlayer";
import { ChoiceButtons } from "./ChoiceButtons";
import { Section } from "./Section";

/**
 * Built once for the module, since the speeds don't depend on the player. The button shows the
 * number, while a screen reader hears the words of speedLabel, such as "Speed Normal".
 */
const CHOICES = SPEEDS.map((speed) => ({ value: speed, label: `${speed}×`, spoken: `Speed ${speedLabel(speed)}` }));

export const SpeedSection = () => {
  const { speed, chrome } = usePlayer();
  return (
    <Section heading="SPEED">
      <ChoiceButtons
        name="Speed"
        choices={CHOICES}
        isChosen={(value) => isSpeed(speed.speed, value)}
        onChoose={chrome.choose(speed.setSpeed)}
        focusChosen
        testID="player-speeds"
      />
    </Section>
  );
};
