import { useState } from "react";
import { useSettings } from "../../../source/SettingsProvider";
import { isWeb } from "../../../ui/metrics/platform";
import { themeVars } from "../../../ui/theme/themes";
import type { ReaderLook } from "./page/readerPage";
import { EPUB_TEXT_SIZE, READER_PALETTES, type ReaderTheme } from "./readerLooks";

/** How the book looks now. It begins anew with every reading. */
export const useReaderLook = () => {
  const settings = useSettings();
  const [theme, setTheme] = useState<ReaderTheme>("glass");
  const [textSize, setTextSize] = useState(EPUB_TEXT_SIZE.start);
  const palette = READER_PALETTES[theme];
  // The book's own page knows none of the app's custom properties.
  const isThemed = isWeb && theme === "glass";
  const background = isThemed ? themeVars(settings?.theme, settings?.customTheme).bg : palette.bg;
  const look: ReaderLook = { text: palette.text, background, fontSize: textSize };
  return { theme, setTheme, textSize, setTextSize, palette, look };
};
