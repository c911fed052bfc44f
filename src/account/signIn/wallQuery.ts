import { query } from "../../source/query/query";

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
