import type { SpeedAndVersionPanelProps } from "../contract/panels";
import { isSpeed, SPEEDS, speedLabel } from "../engine/speeds";
import { ChoiceKeys } from "./ChoiceKeys";
import { Section } from "./Section";

const CHOICES = SPEEDS.map((speed) => ({ value: speed, label: `${speed}×`, spoken: `Speed ${speedLabel(speed)}` }));

export const SpeedSection = ({ speed, onSpeed }: Pick<SpeedAndVersionPanelProps, "speed" | "onSpeed">) => (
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
