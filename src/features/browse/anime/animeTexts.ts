type GridCount = { total: number; capped: boolean; genre?: string; search: string };

/** "1,204 titles · Comedy · “dragon”". A catalogue that was cut off holds at least that many. */
export const gridCount = ({ total, capped, genre, search }: GridCount) =>
  [
    `${total.toLocaleString("en-US")}${capped ? "+" : ""} ${total === 1 && !capped ? "title" : "titles"}`,
    genre,
    search && `“${search}”`,
  ]
    .filter(Boolean)
    .join(" · ");

/** What stands in the place of the grid when nothing matches. */
export const noMatch = ({ genre, search }: Pick<GridCount, "genre" | "search">) => {
  if (!search) return `No ${genre?.toLowerCase()} anime in the library yet.`;
  return `No anime match “${search}”${genre ? ` in ${genre}` : ""}.`;
};
