import type { Title } from "../../../../source/contract/titles";

type GenreChip = {
  label: string;
  /** How many titles carry the label. */
  count: number;
  /** The server's genre names behind the label. */
  names: string[];
};

const ANIME_CHIPS = 30;

/** Genres that say nothing of an anime, name two things at once, or have a more common name. */
const LABELS = new Map<string, readonly string[]>([
  ["", []],
  ["anime", []],
  ["animation", []],
  ["action & adventure", ["Action", "Adventure"]],
  ["sci-fi & fantasy", ["Sci-Fi", "Fantasy"]],
  ["science fiction", ["Sci-Fi"]],
  ["suspense", ["Thriller"]],
]);

export const buildAnimeGenres = (titles: readonly Title[], max = ANIME_CHIPS): GenreChip[] => {
  const chips = new Map<string, { label: string; titles: Set<Title>; names: Set<string> }>();
  for (const title of titles) {
    for (const name of title.genres) {
      for (const label of LABELS.get(name.trim().toLowerCase()) ?? [name.trim()]) {
        const key = label.toLowerCase();
        const chip = chips.get(key) ?? { label, titles: new Set(), names: new Set() };
        chips.set(key, chip);
        chip.titles.add(title);
        chip.names.add(name);
      }
    }
  }
  return Array.from(chips.values(), ({ label, titles, names }) => ({
    label,
    count: titles.size,
    names: [...names].sort(),
  }))
    .sort((a, b) => b.count - a.count || a.label.localeCompare(b.label))
    .slice(0, max);
};

/** The chip of a label or of a server's genre name; an empty one when no title has it. */
export const genreChip = (titles: readonly Title[], genre: string): GenreChip => {
  const wanted = genre.toLowerCase();
  const chips = buildAnimeGenres(titles, Number.POSITIVE_INFINITY);
  return (
    chips.find((chip) => chip.label.toLowerCase() === wanted) ??
    chips.find((chip) => chip.names.some((name) => name.toLowerCase() === wanted)) ?? {
      label: genre,
      count: 0,
      names: [genre],
    }
  );
};
