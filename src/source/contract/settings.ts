/** A cap in megabits per second, or none. */
export type StreamingQuality = "auto" | "original" | "20" | "10" | "6" | "4" | "2";

export type SubtitleMode = "off" | "foreign" | "always";

export type HomeRowSetting = { id: string; label: string; enabled: boolean };

/** The look that a user builds; absent fields take the theme's own. */
export type CustomTheme = {
  bg?: string;
  glass?: string;
  glassK?: number;
  blurK?: number;
  wallK?: number;
  line?: number;
  aurora?: number;
};

/** One user's settings, kept on the server so that they follow the user from device to device. */
export type Settings = {
  theme: string;
  accent: string;
  cardOpen: "quick" | "details";
  cardOpenPhone: "quick" | "details";
  density: "compact" | "standard" | "comfortable";
  fullPageArt: boolean;
  tintFromArt: boolean;
  hoverPreviews: boolean;
  previewTrailers: boolean;
  navStyle: "both" | "icons" | "text";
  homeRows: HomeRowSetting[];
  heroAutoplay: boolean;
  heroTrailers: boolean;
  versionOrder: "quality" | "closest";
  autoplayNext: boolean;
  skipIntros: boolean;
  introSkip: "button" | "auto";
  audioLanguage: string;
  subtitleLanguage: string;
  subtitleMode: SubtitleMode;
  subtitleSize: "small" | "medium" | "large" | "xlarge";
  subtitleBackground: "none" | "box" | "glass" | "shadow" | "solid";
  downloadQuality: "Original" | "1080p" | "720p";
  customTheme?: CustomTheme;
  customAccent?: string;
  trailerStart?: "quick" | "clean";
  tvNav?: "top" | "side";
  streamingQuality?: StreamingQuality | "";
  animeAudioLanguage?: string;
  animeSubtitleLanguage?: string;
  subtitlePosition?: "low" | "default" | "raised";
  subtitleColor?: string;
  subtitleFont?: "default" | "sans" | "serif" | "mono";
  subtitleEdge?: "none" | "shadow" | "outline" | "raised";
  subtitleOpacity?: number;
  animeElsewhere?: "show" | "hide";
  animeSection?: boolean;
};

export type OwnLanguage = "audioLanguage" | "subtitleLanguage";

/** What the server's administrator has fixed for this user. */
export type Locks = {
  playback: boolean;
  subtitles: boolean;
  mediaBar: boolean;
  integrations: boolean;
  /** Where `subtitles` are locked: the languages that the administrator leaves to each user. */
  ownLanguages?: readonly OwnLanguage[];
  streamingQualityDefault?: StreamingQuality;
};

export type AdminPolicy = {
  lockPlayback: boolean;
  lockSubtitles: boolean;
  lockMediaBar: boolean;
  lockIntegrations: boolean;
  defaultAudioLanguage: string;
  defaultSubtitleLanguage: string;
  defaultSubtitleMode: SubtitleMode;
  defaultSkipIntros: boolean;
  defaultHeroAutoplay: boolean;
  defaultStreamingQuality: StreamingQuality;
};

export type RatingKeys = { tmdb?: string; omdb?: string };

export type RatingKeyStatus = { tmdb: boolean; omdb: boolean };

export type SettingsOperations = {
  /** The defaults when the server can't be asked. */
  getSettings(): Promise<Settings>;
  saveSettings(changes: Partial<Settings>): Promise<Settings>;
  getLocks(): Promise<Locks>;
  /** Null for a user who isn't an administrator. Nothing is locked when it can't be read, unless it is `required`. */
  getAdminPolicy(options?: { required?: boolean }): Promise<AdminPolicy | null>;
  /** Leaves what another device has changed meanwhile, unless `changes` names it too. */
  saveAdminPolicy(
    changes: Partial<AdminPolicy>,
    options?: { applyToAllUsers?: boolean },
  ): Promise<{ usersUpdated: number }>;
  getRatingKeys(): Promise<RatingKeyStatus>;
  saveRatingKeys(keys: RatingKeys): Promise<RatingKeyStatus>;
};
