/*
 * Describes the request for titles similar to a given one.
 */
import type { Title } from "../../source/contract/titles";
import { query } from "../../source/query/query";

/** None until the title is known. */
export const similarQuery = (titleId: string | undefined) =>
  query<Title[]>({
    key: "similar",
    deps: [titleId],
    // Without an id it answers with an empty list and never asks the source.
    load: async (source) => (titleId ? source.getSimilar(titleId) : []),
  });
