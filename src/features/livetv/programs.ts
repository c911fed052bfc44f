/*
 * Turns Jellyfin items into programs for the guide and sums up a list of programs in one label.
 * toProgram turns away items without a channel or readable times and asks categoryOf for the
 * category of the rest. mainCategory later counts those categories, so what categoryOf decides for
 * single programs also settles what a channel is called.
 */
import type { Pictures } from "../../catalog/mapping/pictures";
import type { JellyfinItem } from "../../jellyfin/items";
import { groupBy } from "../../lib/lists";
import type { Program, ProgramCategory } from "../../source/contract/livetv";

const PICTURE_WIDTH = 640;

const LABELS: Readonly<Record<ProgramCategory, string>> = {
  movie: "Movies",
  series: "Series",
  news: "News",
  sports: "Sports",
  kids: "Kids",
  documentary: "Documentary",
};

/**
 * Narrowed to the fields that are read, so that a bare object such as { IsNews: true } can be
 * sorted too.
 */
type Categorized = Pick<JellyfinItem, "Genres" | "IsSports" | "IsNews" | "IsKids" | "IsMovie" | "IsSeries">;

/**
 * Looks for a part of the word in any case, so "Documentary" and "documentaries" both match. An
 * item without genres is no documentary.
 */
export const isDocumentary = ({ Genres = [] }: Pick<JellyfinItem, "Genres">) =>
  Genres.some((genre) => /documentar/i.test(genre));

/** The genre comes first, since the server takes documentaries for news. */
export const categoryOf = (item: Categorized): ProgramCategory => {
  if (isDocumentary(item)) return "documentary";
  // From here on the first flag that is set wins: an item marked as both sports and news is
  // sports.
  if (item.IsSports) return "sports";
  if (item.IsNews) return "news";
  if (item.IsKids) return "kids";
  // An item with no mark at all ends up as series, so there is a category for everything.
  return item.IsMovie ? "movie" : "series";
};

/** Nothing for an entry that has no place in a guide. */
export const toProgram = (item: JellyfinItem, pictures: Pictures): Program | undefined => {
  // Milliseconds since the epoch. A date that can't be parsed gives NaN, which the check below
  // turns away.
  const start = Date.parse(item.StartDate ?? "");
  const end = Date.parse(item.EndDate ?? "");
  if (!item.ChannelId || Number.isNaN(start) || Number.isNaN(end)) return undefined;
  const name = item.Name ?? "";
  return {
    id: item.Id,
    channelId: item.ChannelId,
    name: item.EpisodeTitle ? `${name}: ${item.EpisodeTitle}` : name,
    start,
    end,
    description: item.Overview ?? "",
    image: item.ImageTags?.Primary ? pictures.primary(item, PICTURE_WIDTH) : undefined,
    category: categoryOf(item),
    isNew: item.IsPremiere === true,
    isLive: item.IsLive === true,
  };
};

/** What a channel mostly shows. Of two that are even, the one that comes first. */
export const mainCategory = (programs: readonly Program[]): string | undefined => {
  // The rule for ties rests on the groups coming in the order in which their categories first
  // appear.
  const groups = [...groupBy(programs, ({ category }) => category)];
  // For movie, series, series the sizes are 1 and 2, so find stops at series. The 0 stands in for
  // an empty list, where Math.max would give -Infinity; no group is found then, and the result is
  // undefined.
  const most = Math.max(0, ...groups.map(([, group]) => group.length));
  const main = groups.find(([, group]) => group.length === most)?.[0];
  return main && LABELS[main];
};
