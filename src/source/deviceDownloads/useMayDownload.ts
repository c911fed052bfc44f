import { query } from "../query/query";
import { useQuery } from "../query/useQuery";

const downloadRightQuery = query({
  key: "download-right",
  staleTime: 10 * 60_000,
  load: (source) => source.canDownload(),
});

/** Whether the account may keep the server's files. Most may, so that nothing waits for the server's answer. */
export const useMayDownload = () => useQuery(downloadRightQuery).data ?? true;
