/*
 * Holds the companion plugin's settings as a table of tuples and turns them into the section
 * objects that the settings page gets. The two small builders fill the table once, and
 * companionSections names the tuple's parts and leaves out what concerns games if the demo has
 * none. The field objects are shared between calls, so a change has to be made on copies, as
 * withChanges does.
 */
import type { PluginSettingsField, PluginSettingsSection } from "../../../source/contract/pluginSettings";

/**
 * Position alone tells the parts apart, and the first four are all strings, so a swapped title and
 * tab would still compile. An empty help text is left out of the finished section.
 */
type Section = readonly [id: string, title: string, tab: string, help: string, fields: PluginSettingsField[]];

/**
 * `more` is spread last, so it adds limits or choices but would also override the key, label, type
 * or value given before it.
 */
const field = (
  type: string,
  key: string,
  label: string,
  value: unknown,
  more: Partial<PluginSettingsField> = {},
): PluginSettingsField => ({ key, label, type, value, ...more });

/**
 * Carries no value, just whether there is one. `set` starts as false, and RommPassword overrides
 * it through `more` to appear already filled in.
 */
const secret = (key: string, label: string, more: Partial<PluginSettingsField> = {}): PluginSettingsField => ({
  key,
  label,
  type: "secret",
  set: false,
  ...more,
});

/**
 * Keys have to be unique across all sections, not just within one: changeErrors checks a change
 * against the first field with its key, while withChanges writes it to each field that has it.
 */
const SECTIONS: readonly Section[] = [
  [
    "features",
    "Features",
    "Features",
    "Turn parts of Velmoria on or off.",
    [field("toggle", "GamesEnabled", "Games", true), field("toggle", "CalendarEnabled", "Calendar", true)],
  ],
  [
    "discovery",
    "Discovery",
    "Discovery",
    "",
    [
      field("lines", "DiscoveryRows", "Extra rows", "Trending\nNew this week"),
      field("choice", "TrendingRegion", "Region", "US", {
        options: ["US", "CA", "GB"],
        optionLabels: { US: "United States", CA: "Canada", GB: "United Kingdom" },
      }),
    ],
  ],
  [
    "ratings",
    "Ratings & reviews",
    "Discovery",
    "Shared keys used for members who haven't added their own. They stay on the server; members can't see them.",
    [
      secret("SharedTmdbApiKey", "Shared TMDB key", { maxLength: 1000 }),
      secret("SharedOmdbApiKey", "Shared OMDb key", { maxLength: 200 }),
    ],
  ],
  [
    "subtitles",
    "Subtitles",
    "Playback",
    "",
    [field("text", "SubtitleLanguages", "Languages", "en"), field("toggle", "SubtitlePrefetch", "Prepare ahead", true)],
  ],
  [
    "segments",
    "Skip markers",
    "Playback",
    "",
    [field("toggle", "SkipIntro", "Skip intros", true), field("toggle", "SkipCredits", "Skip credits", true)],
  ],
  [
    "games",
    "Games",
    "Games",
    "",
    [
      field("url", "RommUrl", "RomM address", "http://games.local:8080", { help: "Where your game library lives." }),
      field("text", "RommUsername", "RomM user", "player"),
      secret("RommPassword", "RomM password", { set: true }),
      field("toggle", "GameSavesEnabled", "Cloud saves", true),
    ],
  ],
  ["banner", "Banner", "Admin", "", [field("text", "BannerText", "Message", "", { maxLength: 200 })]],
  [
    "checks",
    "Health checks",
    "Admin",
    "",
    [field("number", "CheckIntervalMinutes", "Check every", 15, { min: 1, max: 1440, unit: "min" })],
  ],
  [
    "security",
    "Security",
    "Admin",
    "",
    [field("lines", "AllowedOrigins", "Allowed addresses", "http://velmoria.local:3000", { needsRestart: true })],
  ],
  [
    "cache",
    "Cache",
    "Advanced",
    "",
    [
      field("number", "CacheMaxMegabytes", "Cache size", 512, { min: 16, max: 65_536, unit: "MB" }),
      field("toggle", "ArtworkCacheEnabled", "Cache artwork", true),
    ],
  ],
  ["advanced", "Advanced", "Advanced", "", [field("toggle", "DebugLogging", "Debug logging", false)]],
];

/**
 * GamesEnabled sits in "features", so dropping the "games" section by its id doesn't reach it.
 * Without games, "features" is left with CalendarEnabled alone.
 */
const isOfGames = ({ key }: PluginSettingsField) => key === "GamesEnabled";

/** What the companion plugin lets administrators set. */
export const companionSections = ({ games }: { games: boolean }): PluginSettingsSection[] =>
  SECTIONS.filter(([id]) => games || id !== "games").map(([id, title, tab, help, fields]) => ({
    id,
    title,
    tab,
    ...(help && { help }),
    fields: games ? fields : fields.filter((one) => !isOfGames(one)),
  }));
