import { useEffect, useEffectEvent, useRef } from "react";
import { useDownloads } from "../../source/deviceDownloads/DownloadsProvider";

/** Another tab may delete the download that plays. The server has the rest of the film. */
export const useGoOnWithoutCopy = (downloadId: string | undefined, retry: () => void) => {
  const isThere = useDownloads((items) => items.some(({ id }) => id === downloadId));
  const wasThere = useRef(false);
  const goOn = useEffectEvent(retry);

  useEffect(() => {
    if (wasThere.current && !isThere) goOn();
    wasThere.current = isThere;
  }, [isThere]);
};
