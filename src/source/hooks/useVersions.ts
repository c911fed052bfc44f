/*
 * Asks the Source for the versions of a title, or of one of its episodes.
 */
import type { Title, Version } from "../contract/titles";
import { query } from "../query/query";
import { useQuery } from "../query/useQuery";

const versionsQuery = (titleId: string | undefined, episodeId: string | undefined) =>
  query<Version[]>({
    key: "versions",
    deps: [titleId, episodeId],
    topics: ["versions"],
    ownAnswerOnly: true,
    load: async (source) => (titleId ? source.getVersions(titleId, episodeId) : []),
  });

export function useVersions(title: Pick<Title, "id"> | undefined, episodeId?: string) {
  // The list is empty before there is data too: only `loading` tells the two apart.
  const { data: versions = [], loading } = useQuery(versionsQuery(title?.id, episodeId));
  return { versions, loading };
}
