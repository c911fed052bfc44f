import { foldName } from "../../../lib/foldName";
import type { Channel } from "../../../source/contract/livetv";

/** What is picked from the lineup itself, beside the categories that the server knows. */
export const ALL = "All";
export const FAVORITES = "Favorites";

export const isOfLineup = (category: string) => category === ALL || category === FAVORITES;

export const toQuery = (text: string) => text.trim().toLowerCase();

const lettersIn = (text: string) => foldName(text).replaceAll(" ", "");

/** There may be thousands of names, which are looked through with every letter that is typed. */
const known = new WeakMap<Channel, string>();
const lettersOf = (channel: Channel) => {
  const letters = known.get(channel) ?? lettersIn(channel.name);
  known.set(channel, letters);
  return letters;
};

/** By words of the name, whatever stands between them, or by the beginning of the number. */
export const filterChannels = (channels: readonly Channel[], category: string, query: string) => {
  const words = query.split(/\s+/).map(lettersIn);
  const isFound = (channel: Channel) =>
    words.every((word) => lettersOf(channel).includes(word)) || channel.number.startsWith(query);
  return channels.filter((channel) => (category !== FAVORITES || channel.favorite) && (!query || isFound(channel)));
};
