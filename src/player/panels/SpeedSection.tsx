import type { SpeedAndVersionPanelProps } from "../contract/panels";
import { SPEEDS, speedLabel } from "../engine/speeds";
import { ChoiceKeys } from "./ChoiceKeys";
import { Section } from "./Section";

const CHOICES = SPEEDS.map((speed) => ({ value: speed, label: `${speed}×`, spoken: `Speed ${speedLabel(speed)}` }));

/** A speed may come back a hair off from the video. */
const ROUNDING = 0.001;

export const SpeedSection = ({ speed, onSpeed }: Pick<SpeedAndVersionPanelProps, "speed" | "onSpeed">) => (
  <Section heading="SPEED">
    <ChoiceKeys
      name="Speed"
      choices={CHOICES}
      isChosen={(value) => Math.abs(value - speed) < ROUNDING}
      onChoose={onSpeed}
      focusChosen
      testID="player-speeds"
    />
  </Section>
);
