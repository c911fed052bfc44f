import { Box } from "../primitives/Box";
import { type ColorPickerProps, colorSwatch } from "./colorSwatch";

/** Shows the colour: devices have no choice of colours of their own. */
export const ColorPicker = ({ value }: ColorPickerProps) => <Box style={[colorSwatch, { backgroundColor: value }]} />;
