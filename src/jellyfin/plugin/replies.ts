/*
 * Describes the plugin's replies for the compiler only; nothing here checks them at run time.
 * Nearly all parts are optional, so readers must allow for a missing list.
 */
import type { JellyfinItem } from "../items";
import type { SearchHints } from "../replies";

// What the companion plugin answers on its catalogue routes.

type ItemList = { Items?: JellyfinItem[] };

export type PluginDiscoveryRows = { rows?: Record<string, JellyfinItem[] | undefined> };

export type PluginHome = {
  resume?: ItemList;
  nextUp?: ItemList;
  favorites?: ItemList;
  latestMovies?: ItemList;
  latestShows?: ItemList;
  topMovies?: ItemList;
  topShows?: ItemList;
};

/**
 * The lists are bare arrays here, while `PluginHome` wraps its own in `Items`.
 */
export type PluginCalendar = {
  episodes?: JellyfinItem[];
  movies?: JellyfinItem[];
  shows?: JellyfinItem[];
  favorites?: JellyfinItem[];
  nextUp?: JellyfinItem[];
  resume?: JellyfinItem[];
  series?: JellyfinItem[];
};

export type PluginTitle = {
  item: JellyfinItem;
  series?: JellyfinItem;
  seasons?: ItemList;
  nextUp?: ItemList;
  episodes?: { seasonId?: string; result?: ItemList };
  extras?: { RemoteTrailers?: { Url?: string; Name?: string }[] };
};

/**
 * `hintItems` can hold null because taking the nulls out of a reply leaves the entries of lists in
 * place.
 */
export type PluginSearch = { items?: ItemList; hints?: SearchHints; hintItems?: (ItemList | null)[] };

export type PluginInsights = {
  ratings?: { source?: string; value?: string }[];
  reviews?: { source?: string; author?: string; content?: string; rating?: string }[];
};
