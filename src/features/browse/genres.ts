import type { IconName } from "../../ui/icons/Icon";

/** A genre as people think of it, and the names that servers have for it. */
export type Genre = { label: string; names: readonly string[]; icon: IconName };

export const GENRES: readonly Genre[] = [
  { label: "Action", names: ["Action", "Action & Adventure"], icon: "film" },
  { label: "Comedy", names: ["Comedy"], icon: "star" },
  { label: "Drama", names: ["Drama"], icon: "film" },
  { label: "Sci-Fi", names: ["Science Fiction", "Sci-Fi & Fantasy", "Sci-Fi"], icon: "star" },
  { label: "Anime", names: ["Anime"], icon: "tv" },
  { label: "Animation", names: ["Animation"], icon: "tv" },
  { label: "Fantasy", names: ["Fantasy", "Sci-Fi & Fantasy"], icon: "star" },
  { label: "Adventure", names: ["Adventure", "Action & Adventure"], icon: "film" },
  { label: "Romance", names: ["Romance"], icon: "heart" },
  { label: "Thriller", names: ["Thriller", "Suspense"], icon: "film" },
  { label: "Crime", names: ["Crime"], icon: "search" },
  { label: "Mystery", names: ["Mystery"], icon: "search" },
  { label: "Horror", names: ["Horror"], icon: "film" },
  { label: "Family", names: ["Family", "Kids", "Children"], icon: "user" },
  { label: "Documentary", names: ["Documentary"], icon: "info" },
];

/** The genre of a label or of a server's name; one that has no entry stands for itself. */
export const genreDef = (name: string): Genre => {
  const wanted = name.toLowerCase();
  const found = GENRES.find(({ label, names }) => [label, ...names].some((known) => known.toLowerCase() === wanted));
  return found ?? { label: name, names: [name], icon: "film" };
};
