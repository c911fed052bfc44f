/*
 * Turns an earlier client's preferences into a partial `Settings` object. Each value is translated
 * on its own, by a table, a language lookup or the parsing of the home rows, and gives undefined
 * where it can't be understood. Those entries are dropped at the end, so whoever spreads the
 * result over defaults keeps them.
 */
import type { HomeRowSetting, Settings } from "../../source/contract/settings";
import { HOME_ROWS } from "../../source/homeRows";
import type { AppPrefs } from "../../source/preferenceDocuments";
import { withNewHomeRows } from "./withNewHomeRows";

const languageCodes: Record<string, string> = {
  English: "eng en",
  Spanish: "spa es",
  French: "fra fre fr",
  Japanese: "jpn ja",
  German: "ger deu de",
  Italian: "ita it",
  Portuguese: "por pt",
  Korean: "kor ko",
  Chinese: "chi zho zh",
};

const languageOf = (value = "") => {
  const code = value.trim().toLowerCase();
  // Whole codes are compared, so a blank value matches none and comes back as an empty string. "
  // JPN " finds "Japanese", while an unlisted " Klingon " is only trimmed.
  const named = Object.entries(languageCodes).find(([, codes]) => codes.split(" ").includes(code));
  return named?.[0] ?? value.trim();
};

const homeRowsFrom = (config: string): HomeRowSetting[] | undefined => {
  try {
    const entries: { id: string; enabled?: boolean }[] = JSON.parse(config);
    const rows = entries.flatMap(({ id, enabled }) => {
      const row = HOME_ROWS.find(({ legacyId }) => legacyId === id);
      // Only an explicit false hides a row. The label comes from `HOME_ROWS`, not from the config.
      return row ? [{ id: row.id, label: row.label, enabled: enabled !== false }] : [];
    });
    return withNewHomeRows(rows);
  } catch {
    // Also reached by valid JSON that is no list: "{}" parses, but has no `flatMap`.
    return undefined;
  }
};

/** What each value of an earlier client's preference means here. */
const meanings = {
  cardOpen: { modal: "quick", details: "details" },
  subtitleMode: { smart: "foreign", always: "always", off: "off" },
  subtitleSize: { small: "small", medium: "medium", large: "large" },
  subtitleBackground: { none: "none", shadow: "shadow", solid: "glass" },
} as const;

/**
 * `hasOwn` keeps a value such as "toString" from finding something inherited.
 */
const meaningOf = <Meaning>(table: Record<string, Meaning>, value = "") =>
  Object.hasOwn(table, value) ? table[value] : undefined;

/** The settings of someone who has none here yet, from the preferences of an earlier client. */
export const importLegacyPrefs = (prefs: AppPrefs): Partial<Settings> => {
  const { versionAutoSelectMode: versions } = prefs;
  const imported: Partial<Settings> = {
    homeRows: prefs.homeRowsConfig ? homeRowsFrom(prefs.homeRowsConfig) : undefined,
    cardOpen: meaningOf(meanings.cardOpen, prefs.uiDesktopCardOpenBehavior),
    cardOpenPhone: meaningOf(meanings.cardOpen, prefs.uiMobileCardOpenBehavior),
    audioLanguage: languageOf(prefs.preferredAudio) || undefined,
    subtitleLanguage: languageOf(prefs.preferredSubtitle) || undefined,
    subtitleMode: meaningOf(meanings.subtitleMode, prefs.subtitleMode),
    subtitleSize: meaningOf(meanings.subtitleSize, prefs.subtitleSize),
    subtitleBackground: meaningOf(meanings.subtitleBackground, prefs.subtitleBackground),
    versionOrder: versions ? (versions === "closestPrevious" ? "closest" : "quality") : undefined,
  };
  // A key left in with undefined would overwrite the default it is spread over.
  return Object.fromEntries(Object.entries(imported).filter(([, value]) => value !== undefined));
};
