import { query } from "../../source/query/query";

const POSTER_GAP = 16;

/** The posters of the open user's library, films first. Those of a locked profile stay behind its PIN. */
export const wallQuery = (hidden: boolean) =>
  query({
    key: "poster-wall",
    deps: [hidden],
    live: false,
    load: async (source) => {
      if (hidden || !source.getSession()) return [];
      const titles = [...(await source.getLibrary("movie")), ...(await source.getLibrary("series"))];
      return titles.flatMap(({ poster }) => (poster ? [poster] : []));
    },
  });

/** A wall that reaches beyond every edge of the screen, since it hangs askew. */
export const wallMeasures = (screen: { width: number; phone: boolean }) => {
  const columns = screen.phone ? 4 : 9;
  const width = Math.max(screen.phone ? 120 : 200, Math.ceil(screen.width / columns) - POSTER_GAP);
  return { columns: columns + 1, rows: 5, gap: POSTER_GAP, poster: { width, height: 1.5 * width } };
};
