import { unstable_createElement } from "react-native-web";
import { isTizenBuild } from "../metrics/platform";
import { web } from "../theme/web";
import { type ColorPickerProps, colorSwatch } from "./colorSwatch";

/** Opens the browser's own choice of colours. */
export const ColorPicker = ({ label, value, onChange }: ColorPickerProps) =>
  unstable_createElement("input", {
    type: "color",
    "aria-label": `${label} colour`,
    value,
    // A television's browser has no such choice to open.
    disabled: isTizenBuild(),
    onChange: (event: { target: { value: string } }) => onChange(event.target.value.toLowerCase()),
    style: [colorSwatch, { backgroundColor: value }, web({ appearance: "none", cursor: "pointer", padding: 0 })],
  });
