import type { JellyfinItem } from "../../jellyfin/items";

/** Texts of two items in a form that can be compared. Empty where nothing is known. */
export const plainName = (name = "") => name.trim().replace(/\s+/g, " ").toLowerCase();
export const plainId = (id = "") => id.trim().toLowerCase();

/** Two unknown values aren't the same. */
export const areSame = <Value extends string | number>(a: Value | undefined, b: Value | undefined) =>
  a !== undefined && a !== "" && a === b;

const PROVIDERS = ["imdb", "tmdb", "tvdb"];

const providerIds = ({ ProviderIds = {} }: JellyfinItem) =>
  new Map(Object.entries(ProviderIds).map(([provider, id]) => [plainId(provider), plainId(id)]));

export const sharesProviderId = (a: JellyfinItem, b: JellyfinItem): boolean => {
  const [idsOfA, idsOfB] = [providerIds(a), providerIds(b)];
  return PROVIDERS.some((provider) => areSame(idsOfA.get(provider), idsOfB.get(provider)));
};
