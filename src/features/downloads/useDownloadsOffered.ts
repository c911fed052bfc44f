/*
 * Offers downloads only while the feature switch is on and the separate permission check agrees.
 */
import { useMayDownload } from "../../source/deviceDownloads/useMayDownload";
import { useFeatures } from "../../source/hooks/useFeatures";

/** Whether downloads are offered. */
export const useDownloadsOffered = () => {
  const { downloads } = useFeatures();
  const isAllowed = useMayDownload();
  return downloads && isAllowed;
};
