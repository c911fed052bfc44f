import type { HomeRowSetting, Settings } from "./contract/settings";

const row = (id: string, label: string): HomeRowSetting => ({ id, label, enabled: true });

/** Only the companion plugin can fill them. */
export const discoveredRows: HomeRowSetting[] = [
  row("latestnetflix", "Latest on Netflix"),
  row("latesthulu", "Latest on Hulu"),
  row("latesthbo", "Latest on Max"),
  row("latestparamount", "Latest on Paramount+"),
  row("latestdisney", "Latest on Disney+"),
  row("latestapple", "Latest on Apple TV+"),
  row("latestcrunchyroll", "Latest on Crunchyroll"),
  row("latestprime", "Latest on Prime Video"),
];

export const recommendedHomeRows: HomeRowSetting[] = [
  row("continue", "Continue Watching"),
  row("nextup", "Next Up"),
  row("mylist", "My List"),
  row("because", "Because You Watched"),
  row("trending", "Trending Now"),
  row("top10movies", "Top 10 Movies This Week"),
  row("top10shows", "Top 10 Shows This Week"),
  row("latestmovies", "Latest Movies"),
  row("latestshows", "Latest Shows"),
  ...discoveredRows,
  row("topratedmovies", "Top Rated Movies"),
  row("topratedshows", "Top Rated Shows"),
];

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
