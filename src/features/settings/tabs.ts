/*
 * Decides which settings tabs a viewer sees and what a section's name opens. `settingsTabs`
 * filters the list by viewer, and its result goes to `openedTab`, which turns any string into a
 * visible tab, with a page in it if one was named. Names that are unknown or out of reach end at
 * the default tab, so a section always leads somewhere.
 */
import type { Features } from "../../source/contract/features";
import type { IconName } from "../../ui/icons/Icon";

export type TabId = "account" | "playback" | "live-tv" | "appearance" | "ratings" | "privacy" | "about" | "admin";

type Viewer = { isAdmin: boolean; features: Features; memberTvSource: boolean };

type Tab = {
  id: TabId;
  label: string;
  icon: IconName;
  /** Left out of tabs that everybody sees. */
  isFor?: (viewer: Viewer) => boolean;
};

/** In the order of the side list. */
const SETTINGS_TABS: readonly Tab[] = [
  { id: "account", label: "Account", icon: "user" },
  { id: "playback", label: "Playback", icon: "play" },
  {
    id: "live-tv",
    label: "Live TV",
    icon: "tv",
    // All three are needed; if one is missing the tab is left out.
    isFor: ({ features, memberTvSource }) => features.liveTv && features.memberTv && memberTvSource,
  },
  { id: "appearance", label: "Home & appearance", icon: "grid" },
  { id: "ratings", label: "Ratings & reviews", icon: "star", isFor: ({ features }) => features.ratings },
  { id: "privacy", label: "Privacy", icon: "lock" },
  { id: "about", label: "About", icon: "info" },
  { id: "admin", label: "Admin", icon: "shield", isFor: ({ isAdmin }) => isAdmin },
];

/** Everybody sees it, so that every section has a tab to open. */
const DEFAULT_TAB: TabId = "appearance";

/** Sections that take the place of a tab's own content. */
const SETTINGS_PAGES = {
  "whats-new": { tab: "about", label: "What's new" },
  licenses: { tab: "about", label: "Open-source licenses" },
} as const satisfies Record<string, { tab: TabId; label: string }>;

export type PageId = keyof typeof SETTINGS_PAGES;

/**
 * Own keys only: with `in`, a section named "constructor" would pass for a page.
 */
const isPage = (section: string): section is PageId => Object.hasOwn(SETTINGS_PAGES, section);

/** Names of earlier releases, still in bookmarks. */
const SECTION_ALIASES = new Map<string, TabId>([
  ["interface", "appearance"],
  ["mediabar", "appearance"],
  ["subtitles", "playback"],
  ["connection", "admin"],
]);

type OpenedTab = { tab: TabId; page?: PageId; label: string };

export const settingsTabs = (viewer: Viewer): TabId[] =>
  SETTINGS_TABS.filter(({ isFor }) => !isFor || isFor(viewer)).map(({ id }) => id);

/**
 * The cast holds because each `TabId` has an entry in the list; a new id needs one too, or callers
 * would read from undefined.
 */
export const tabOf = (id: TabId) => SETTINGS_TABS.find((tab) => tab.id === id) as Tab;

export const openedTab = (section: string, visible: readonly TabId[]): OpenedTab => {
  const page = isPage(section) ? SETTINGS_PAGES[section] : undefined;
  // A page leads to its tab first, then an old name to its new one; anything else is tried as a
  // tab's id.
  const wanted = page?.tab ?? SECTION_ALIASES.get(section) ?? section;
  const tab = visible.find((id) => id === wanted) ?? DEFAULT_TAB;
  // The page is kept only when its own tab is the one opened. For "whats-new" with just
  // "appearance" visible, `wanted` is "about" but `tab` is "appearance", so the page is dropped
  // and the tab's label is used.
  if (page?.tab === tab) return { tab, page: section as PageId, label: page.label };
  return { tab, label: tabOf(tab).label };
};
