import { type FocusEvent, useState } from "react";
import { focusVisible } from "../focus/focusVisible";
import { isTizenBuild } from "../metrics/platform";
import { Box } from "../primitives/Box";
import { element } from "../primitives/element";
import { useTheme } from "../theme/appearance";
import { fill } from "../theme/fill";
import { focusOutline } from "../theme/focusLook";
import { web } from "../theme/web";
import { type ColorPickerProps, colorSwatch } from "./colorSwatch";

/** Opens the browser's own choice of colours. */
export const ColorPicker = ({ label, value, onChange }: ColorPickerProps) => {
  const { accent } = useTheme();
  const [focused, setFocused] = useState(false);
  // The browser draws a frame of its own into the field, so the colour is shown below it.
  const field = element("input", {
    type: "color",
    "aria-label": `${label} colour`,
    value,
    onChange: (event: { target: { value: string } }) => onChange(event.target.value.toLowerCase()),
    onFocus: (event: FocusEvent) => setFocused(focusVisible(event.target)),
    onBlur: () => setFocused(false),
    style: [fill, web({ width: "100%", height: "100%", opacity: 0, cursor: "pointer" })],
  });
  return (
    <Box style={[colorSwatch, { backgroundColor: value }, focusOutline(focused, accent.color)]}>
      {/* A television's browser has no such choice. */}
      {!isTizenBuild() && field}
    </Box>
  );
};
