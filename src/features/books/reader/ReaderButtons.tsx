/*
 * Holds the controls for the look of the text, shared by the readers. They keep no state: each
 * gets the present value and reports the next one, and the caller's new value decides what is
 * drawn.
 */
import { Keycap } from "../../../ui/kit/Keycap";
import { Segmented } from "../../../ui/kit/Segmented";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { nextReaderTheme, READER_THEME_OPTIONS, type ReaderTheme } from "./readerLooks";

type TextSizeButtonsProps = {
  size: number;
  limits: { min: number; max: number; step: number };
  onSize: (size: number) => void;
};

/**
 * A key is disabled once its limit is reached, but the step itself isn't clamped. The starting
 * size therefore has to lie a whole number of steps from both limits: from 20, steps of 2 end at
 * exactly 14 and 30, while 29 would go on to 31.
 */
export const TextSizeButtons = ({ size, limits: { min, max, step }, onSize }: TextSizeButtonsProps) => {
  const { phone } = useLayout();
  const keySize = phone ? "sm" : "md";
  return (
    <>
      <Keycap
        label="A−"
        accessibilityLabel="Smaller text"
        size={keySize}
        disabled={size <= min}
        onPress={() => onSize(size - step)}
      />
      <Keycap
        label="A+"
        accessibilityLabel="Larger text"
        size={keySize}
        disabled={size >= max}
        onPress={() => onSize(size + step)}
      />
    </>
  );
};

type ThemeControlProps = { theme: ReaderTheme; onTheme: (theme: ReaderTheme) => void; focusSelected?: boolean };

/** Phones have room for one button, which goes through the themes. */
export const ThemeControl = ({ theme, onTheme, focusSelected }: ThemeControlProps) => {
  // On a phone `focusSelected` has no effect, as there is no row of options to focus.
  const { phone } = useLayout();
  if (phone)
    return (
      <Keycap
        icon="settings"
        accessibilityLabel="Reading theme"
        size="sm"
        onPress={() => onTheme(nextReaderTheme(theme))}
      />
    );
  return (
    <Box style={{ width: 250 }}>
      <Segmented
        label="Reading theme"
        options={READER_THEME_OPTIONS}
        value={theme}
        onChange={onTheme}
        focusSelected={focusSelected}
      />
    </Box>
  );
};
