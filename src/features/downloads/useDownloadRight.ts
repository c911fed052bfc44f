import { useFeatures } from "../../source/hooks/useFeatures";
import { query } from "../../source/query/query";
import { useQuery } from "../../source/query/useQuery";

const downloadRightQuery = query({
  key: "download-right",
  staleTime: 10 * 60_000,
  load: (source) => source.canDownload(),
});

/** Whether downloads are offered. Most accounts may have them, so that nothing waits for the server's answer. */
export const useDownloadRight = () => {
  const { downloads } = useFeatures();
  const { data: isAllowed = true } = useQuery(downloadRightQuery);
  return downloads && isAllowed;
};
