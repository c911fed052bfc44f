/*
 * Draws two lines of small keys, one for the accent and one for the theme. The accent belongs to
 * the parent, which hears of a press through onAccent and passes the choice back in. The theme's
 * name is state of this component, starting at DEFAULT_THEME.
 */
import { useState } from "react";
import { applyTheme } from "../../theme/applyTheme";
import { DEFAULT_THEME, THEMES } from "../../theme/themes";
import { type Accent, accents } from "../../theme/tokens";
import { Keycap } from "../Keycap";
import { Line, Section } from "./Section";

type LooksProps = { accent: Accent; onAccent: (accent: Accent) => void };

export const Looks = ({ accent, onAccent }: LooksProps) => {
  const [theme, setTheme] = useState<string>(DEFAULT_THEME);
  // The state only moves the lit key; the theme itself is left to applyTheme, so the two calls
  // belong together.
  const choose = (name: string) => {
    setTheme(name);
    applyTheme(name);
  };
  return (
    <Section title="Accent and theme">
      <Line>
        {accents.map((choice) => (
          <Keycap
            key={choice.name}
            size="sm"
            label={choice.name}
            textStyle={choice !== accent && { color: choice.color }}
            selected={choice === accent}
            onPress={() => onAccent(choice)}
          />
        ))}
      </Line>
      <Line>
        {Object.keys(THEMES).map((name) => (
          <Keycap key={name} size="sm" label={name} selected={name === theme} onPress={() => choose(name)} />
        ))}
      </Line>
    </Section>
  );
};
