/*
 * Holds the settings that apply by default, with the home rows derived from `HOME_ROWS`.
 */
import type { HomeRowSetting, Settings } from "./contract/settings";
import { HOME_ROWS } from "./homeRows";

/**
 * Keeps the order of `HOME_ROWS`, with each row switched on. `defaultSettings.homeRows` is this
 * same array, so changing it in place would change both.
 */
export const recommendedHomeRows: HomeRowSetting[] = HOME_ROWS.map(({ id, label }) => ({ id, label, enabled: true }));

export const defaultSettings: Settings = {
  theme: "glass-keycap",
  accent: "cyan",
  cardOpen: "quick",
  cardOpenPhone: "details",
  density: "standard",
  fullPageArt: true,
  tintFromArt: true,
  hoverPreviews: true,
  previewTrailers: true,
  navStyle: "both",
  homeRows: recommendedHomeRows,
  heroAutoplay: true,
  heroTrailers: false,
  versionOrder: "quality",
  autoplayNext: true,
  skipIntros: true,
  introSkip: "button",
  audioLanguage: "English",
  subtitleLanguage: "English",
  subtitleMode: "foreign",
  subtitleSize: "medium",
  subtitleBackground: "shadow",
  downloadQuality: "1080p",
};
