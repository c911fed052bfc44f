import type { Channel } from "../../../source/contract/livetv";

/** What is picked from the lineup itself, beside the categories that the server knows. */
export const ALL = "All";
export const FAVORITES = "Favorites";

export const isOfLineup = (category: string) => category === ALL || category === FAVORITES;

export const toQuery = (text: string) => text.trim().toLowerCase();

/** By a part of the name, or by the beginning of the number. */
export const filterChannels = (channels: readonly Channel[], category: string, query: string) =>
  channels.filter(
    ({ name, number, favorite }) =>
      (category !== FAVORITES || favorite) &&
      (!query || name.toLowerCase().includes(query) || number.startsWith(query)),
  );
