/** A genre as people think of it, and the names that servers have for it. */
export type Genre = { label: string; names: readonly string[] };

export const GENRES: readonly Genre[] = [
  { label: "Action", names: ["Action", "Action & Adventure"] },
  { label: "Comedy", names: ["Comedy"] },
  { label: "Drama", names: ["Drama"] },
  { label: "Sci-Fi", names: ["Science Fiction", "Sci-Fi & Fantasy", "Sci-Fi"] },
  { label: "Anime", names: ["Anime"] },
  { label: "Animation", names: ["Animation"] },
  { label: "Fantasy", names: ["Fantasy", "Sci-Fi & Fantasy"] },
  { label: "Adventure", names: ["Adventure", "Action & Adventure"] },
  { label: "Romance", names: ["Romance"] },
  { label: "Thriller", names: ["Thriller", "Suspense"] },
  { label: "Crime", names: ["Crime"] },
  { label: "Mystery", names: ["Mystery"] },
  { label: "Horror", names: ["Horror"] },
  { label: "Family", names: ["Family", "Kids", "Children"] },
  { label: "Documentary", names: ["Documentary"] },
];

/** The genre of a label or of a server's name; one that has no entry stands for itself. */
export const genreDef = (name: string): Genre => {
  const wanted = name.toLowerCase();
  const found = GENRES.find(({ label, names }) => [label, ...names].some((known) => known.toLowerCase() === wanted));
  return found ?? { label: name, names: [name] };
};
