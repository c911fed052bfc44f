import type { ItemPage, JellyfinItem } from "../../jellyfin/items";
import { itemsOf } from "../../jellyfin/library/itemsOf";
import { versionAtLeast } from "../../lib/versionAtLeast";
import { hasGenreNamed } from "../../source/anime/isAnimeItem";
import type { LibraryOperations, LibraryPage, LibraryPageOptions } from "../../source/contract/library";
import type { TitleKind } from "../../source/contract/titles";
import type { SourceContext } from "../../source/SourceContext";
import type { AnimeLists } from "../anime/createAnimeLists";
import { libraryQuery } from "../itemQueries/libraryItemQueries";
import { mapTitle } from "../mapping/mapTitle";
import type { Pictures } from "../mapping/pictures";

type LibraryPagesParts = {
  pictures: () => Pictures;
  animeLists: Pick<AnimeLists, "animePage">;
  /** Of the companion plugin, where the server has it. */
  pluginVersion: () => string | undefined;
};

/** The first version of the plugin that can leave anime out of a library, or everything else. */
const COMPANION_EXCLUDE_GENRES = "1.3.2.0";

export const createLibraryPages = (
  context: SourceContext,
  { pictures, animeLists, pluginVersion }: LibraryPagesParts,
): LibraryOperations["getLibraryPage"] => {
  const readPluginPage = async (type: TitleKind, options: LibraryPageOptions): Promise<ItemPage | null> => {
    if (!context.gates().pluginPages) return null;
    const { genres = [], ...page } = options;
    const found = await context
      .client()
      .getPluginLibrary({ type, ...page, genres: [...genres] })
      .catch(() => null);
    const left = (found?.TotalRecordCount ?? 0) - page.start;
    // A plugin that sends fewer at once than it was asked for would leave a gap in the list.
    const isCutShort = page.start > 0 && itemsOf(found).length < Math.min(page.limit, left);
    return isCutShort ? null : found;
  };

  return async (kind, options) => {
    const { userId } = context.session();
    const { anime, genres = [] } = options;
    const read = context.startRead();
    const art = pictures();
    const keep = (item: JellyfinItem) => {
      const title = mapTitle(item, art);
      return context.remember(anime ? { ...title, anime: anime === "only" } : title, read);
    };

    if (anime) {
      const canFilter = versionAtLeast(pluginVersion(), COMPANION_EXCLUDE_GENRES);
      const page: ItemPage & Pick<LibraryPage, "counting"> =
        (canFilter && (await readPluginPage(kind, options))) ||
        (await animeLists.animePage(userId, kind, { ...options, anime }));
      const items = itemsOf(page).map(keep);
      return { items, total: page.TotalRecordCount ?? items.length, ...(page.counting && { counting: true }) };
    }

    const page =
      (await readPluginPage(kind, options)) ?? (await context.client().getItems(libraryQuery(userId, kind, options)));
    const found = itemsOf(page);
    // Some servers count more than they have: where nothing is left, the library ends.
    const total = found.length > 0 ? page.TotalRecordCount : Math.min(options.start, page.TotalRecordCount ?? 0);
    // Not every version of the plugin filters by genre.
    const items = found
      .filter((item) => genres.length === 0 || genres.some((genre) => hasGenreNamed(item.Genres ?? [], genre)))
      .map(keep);
    return { items, total: total ?? items.length };
  };
};
