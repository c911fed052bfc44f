/*
 * Describes the tabs of the phone's bar as plain data: where each one leads, on which routes it is
 * lit and which feature it depends on. The order here is the order on the screen.
 */
import type { Features } from "../../source/contract/features";
import type { IconName } from "../../ui/icons/Icon";
import { HOME, type Route, type RouteName } from "../routes/Route";

export type PhoneTab = {
  label: string;
  icon: IconName;
  route: Route;
  /** The routes on which the tab is lit. */
  on: readonly RouteName[];
  /**
   * While this feature is off the tab is left out; a tab without one is always kept.
   */
  feature?: keyof Features;
  testID?: string;
};

/**
 * No route name stands in two `on` lists, so at most one tab is lit.
 */
export const PHONE_TABS: readonly PhoneTab[] = [
  { label: "Home", icon: "home", route: HOME, on: ["home", "quick"] },
  { label: "Search", icon: "search", route: { name: "search", query: "" }, on: ["search"] },
  {
    label: "Library",
    icon: "library",
    route: { name: "library", kind: "movie" },
    on: [
      "library",
      "anime",
      "calendar",
      "games",
      "game-title",
      "live",
      "music",
      "album",
      "artist",
      "playlist",
      "now-playing",
      "books",
      "book",
    ],
  },
  {
    label: "Downloads",
    icon: "download",
    route: { name: "downloads" },
    on: ["downloads"],
    feature: "downloads",
    testID: "tab-downloads",
  },
  { label: "Me", icon: "user", route: { name: "settings", section: "menu" }, on: ["settings", "files", "play-file"] },
];
