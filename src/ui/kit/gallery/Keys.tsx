/*
 * Shows Keycap in the listed variants and sizes, then with selection, a second icon and a label
 * too long for its width, and Segmented in two sizes. The keys in the variant rows have no press
 * handler; those below work on local state.
 */
import { useState } from "react";
import { Keycap } from "../Keycap";
import type { KeySize, KeyVariant } from "../keyLook";
import { Segmented } from "../Segmented";
import { Line, Section } from "./Section";

/**
 * The type rejects a wrong size but not a missing one, so a size added to KeySize has to be added
 * here as well.
 */
const SIZES: KeySize[] = ["sm", "md", "lg", "xl"];
const VARIANTS: KeyVariant[] = ["default", "primary", "danger", "quiet"];

const DENSITIES = [
  { value: "compact", label: "Compact" },
  { value: "standard", label: "Standard" },
  { value: "comfortable", label: "Comfortable" },
];

export const Keys = () => {
  // Shared by the "My List" and heart keys: pressing either changes both.
  const [saved, setSaved] = useState(true);
  // Both Segmented rows use this, so they show the same choice.
  const [density, setDensity] = useState("standard");
  return (
    <Section title="Keys">
      {VARIANTS.map((variant) => (
        <Line key={variant}>
          {SIZES.map((size) => (
            <Keycap key={size} variant={variant} size={size} icon="play" label={`${variant} ${size}`} />
          ))}
          <Keycap variant={variant} icon="more" aria-label={`More, ${variant}`} />
          <Keycap variant={variant} label="Disabled" disabled />
        </Line>
      ))}
      <Line>
        <Keycap
          icon={saved ? "check" : "plus"}
          label="My List"
          selected={saved}
          onPress={() => setSaved(!saved)}
          iconRight="chevronDown"
        />
        <Keycap icon="heart" aria-label="Favourite" selected={saved} onPress={() => setSaved(!saved)} />
        <Keycap label="A label that is too long for its key" width={180} />
      </Line>
      <Segmented label="Density" options={DENSITIES} value={density} onChange={setDensity} />
      <Segmented label="Density, small" size="sm" options={DENSITIES} value={density} onChange={setDensity} />
    </Section>
  );
};
