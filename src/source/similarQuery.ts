import type { Title } from "./contract/titles";
import { query } from "./query/query";

/** None until the title is known. */
export const similarQuery = (titleId: string | undefined) =>
  query<Title[]>({
    key: "similar",
    deps: [titleId],
    load: async (source) => (titleId ? source.getSimilar(titleId) : []),
  });
