/*
 * Builds the list of releases around today from two sources: episodes of shows that the library
 * holds, and titles from the demo data that it may lack. Dates are counted from the current day on
 * each call, so the list moves along with the calendar.
 */
import { COMING } from "../../src/demo/requests/comingSoon";
import { requestableTitle } from "../../src/demo/requests/requestableTitles";
import { addDays, localDay } from "../../src/lib/days";
import { idOf } from "../formats";
import type { Library } from "../library/Library";
import { posterAddress } from "./requestReplies";

type Coming = { inDays: number; season?: number; episode?: number; episodeTitle?: string };

/**
 * Taking inDays out of the release keeps it from reaching the reply, while season, episode and its
 * title pass through. The date here is a bare day, without the hour that held adds.
 */
const wantedTitle = ({ items }: Library, word: string, { inDays, ...episode }: Coming) => {
  const wanted = requestableTitle(word);
  const { kind, title, year, tmdbId, tvdbId } = wanted;
  return {
    kind: kind === "film" ? "film" : "episode",
    date: addDays(localDay(), inDays),
    title,
    year,
    poster: posterAddress(wanted),
    tmdbId,
    tvdbId,
    // Once it has arrived.
    itemId: items.get(idOf(word))?.Id,
    ...episode,
  };
};

/** What comes out around today: titles of the library, and others that it lacks. */
export const comingSoon = (library: Library) => {
  const { items } = library;
  // Answers a list of one or none, so that spreading it leaves out a show that the library doesn't
  // hold.
  const held = (word: string, { inDays, ...episode }: Coming) => {
    const item = items.get(idOf(word));
    if (!item) return [];
    const date = `${addDays(localDay(), inDays)}T21:00:00Z`;
    return [{ kind: "episode", date, title: item.Name, year: item.ProductionYear, itemId: item.Id, ...episode }];
  };
  // The order is the one written here; nothing sorts by date afterwards.
  return [
    ...held("moonlitkitchen", { inDays: -5, season: 1, episode: 8, episodeTitle: "The Last Cabin" }),
    ...held("ashgrove", { inDays: -2, season: 2, episode: 1, episodeTitle: "TBA" }),
    ...held("lanternharbor", { inDays: 0, season: 2, episode: 3, episodeTitle: "Four Minutes of Flame" }),
    ...held("ashgrove", { inDays: 5, season: 2, episode: 2, episodeTitle: "Straight Rows" }),
    ...COMING.map(({ word, ...release }) => wantedTitle(library, word, release)),
    ...held("lanternharbor", { inDays: 7, season: 2, episode: 4, episodeTitle: "High Water" }),
    ...held("kettlehill", { inDays: 45, season: 2, episode: 1, episodeTitle: "Snow Again" }),
  ];
};
