/*
 * Shows text styles, chips, lights, switches, readouts and progress bars with fixed sample values.
 * Only the switches change anything, and they all work on one state. The samples include
 * right-to-left text, nested text and progress values out of range, so a change to those
 * components can be checked here for such cases too.
 */
import { useState } from "react";
import { Heading } from "../../primitives/Heading";
import { T } from "../../primitives/T";
import { useTheme } from "../../theme/appearance";
import { colors } from "../../theme/tokens";
import { Chip } from "../Chip";
import { ComingChip } from "../ComingChip";
import { Eyebrow } from "../Eyebrow";
import { Led } from "../Led";
import { LedReadout } from "../LedReadout";
import { ProgressBar } from "../ProgressBar";
import { Switch } from "../Switch";
import { Line, Section } from "./Section";

/**
 * Has to stay long enough to overrun two lines, or the cut made by `lines` can't be seen.
 */
const STORY =
  "The last lighthouse keeper of the northern coast receives a signal that was sent forty years ago, and follows it out onto the ice.";

export const Labels = () => {
  const { accent } = useTheme();
  // Flipping one switch moves all four. The reversed one shows the opposite and negates what it
  // reports, so turning it on sets this to false. The disabled one follows along but can't set it.
  const [on, setOn] = useState(true);
  return (
    <Section title="Labels and lights">
      <Heading>The Northern Signal</Heading>
      <T color={colors.textSoft} weight="400" lines={2}>
        {STORY}
      </T>
      <T>
        2026 · <T color={colors.muted}>1H 52M</T>
      </T>
      <T>نور الشمال</T>
      <Line>
        <Eyebrow>NO DOT</Eyebrow>
        <Eyebrow dot={accent.color}>NOW PLAYING</Eyebrow>
        <Eyebrow dot={colors.success} color={colors.success}>
          CONNECTED
        </Eyebrow>
      </Line>
      <Line>
        <Chip label="4K" />
        <Chip label="DOLBY VISION" color={accent.color} />
        <Chip label="ON ART" onArt />
        <ComingChip title={{ upcoming: true, year: 2031 }} />
      </Line>
      <Line>
        <Led on />
        <Led on={false} />
        <Led on size={16} color={colors.warning} />
        <Switch label="Autoplay" value={on} onChange={setOn} />
        <Switch label="Autoplay, reversed" value={!on} onChange={(value) => setOn(!value)} />
        <Switch label="Autoplay, small" value={on} onChange={setOn} small />
        <Switch label="Autoplay, disabled" value={on} onChange={setOn} disabled />
      </Line>
      <Line>
        <LedReadout label="TRACKS" value={128} />
        <LedReadout label="PLAYING TIME" value="07:42:10" size={22} />
      </Line>
      <ProgressBar value={0.62} label="Watched" />
      <ProgressBar value={1.4} height={8} color={colors.success} />
      <ProgressBar value={-0.2} />
    </Section>
  );
};
