import { query } from "../../../source/query/query";

/** Nothing where the server keeps no saves. */
export const romSavesQuery = (romId: string, cloud = true) =>
  query({
    key: `games:saves:${romId}`,
    deps: [cloud],
    load: async (source) => (cloud ? source.listRomSaves(romId) : null),
  });
