import type { Channel } from "../../../source/contract/livetv";

/** What is picked from the lineup itself, beside the categories that the server knows. */
export const ALL = "All";
export const FAVORITES = "Favorites";

export const isOfLineup = (category: string) => category === ALL || category === FAVORITES;

export const toQuery = (text: string) => text.trim().toLowerCase();

/** By words of the name, whatever stands between them, or by the beginning of the number. */
export const filterChannels = (channels: readonly Channel[], category: string, query: string) => {
  const words = query.split(/\s+/);
  const isNamed = (name: string) => words.every((word) => name.toLowerCase().includes(word));
  return channels.filter(
    ({ name, number, favorite }) => (category !== FAVORITES || favorite) && (isNamed(name) || number.startsWith(query)),
  );
};
