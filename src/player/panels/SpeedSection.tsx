import { isSpeed, SPEEDS, speedLabel } from "../engine/speeds";
import { ChoiceKeys } from "./ChoiceKeys";
import { Section } from "./Section";

export type SpeedSectionProps = { speed: number; onSpeed(speed: number): void };

const CHOICES = SPEEDS.map((speed) => ({ value: speed, label: `${speed}×`, spoken: `Speed ${speedLabel(speed)}` }));

export const SpeedSection = ({ speed, onSpeed }: SpeedSectionProps) => (
  <Section heading="SPEED">
    <ChoiceKeys
      name="Speed"
      choices={CHOICES}
      isChosen={(value) => isSpeed(speed, value)}
      onChoose={onSpeed}
      focusChosen
      testID="player-speeds"
    />
  </Section>
);
