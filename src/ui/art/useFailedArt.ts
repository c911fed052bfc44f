import { useEffect, useState } from "react";
import { connectivity } from "../../platform/connectivity";

/** Whether a picture couldn't be had. Once a server that was out of reach is back, it gets another chance. */
export const useFailedArt = (uri: string | undefined) => {
  const [failedUri, setFailedUri] = useState<string>();
  const failed = uri !== undefined && uri === failedUri;

  useEffect(() => {
    if (failed) return connectivity.onConnectivity((online) => online && setFailedUri(undefined));
  }, [failed]);

  return { failed, fail: () => setFailedUri(uri) };
};
