import { useEffect, useRef } from "react";
import { useRouter } from "../../navigation/Router";
import type { Source } from "../../source/contract/Source";
import { useDownloads } from "../../source/deviceDownloads/DownloadsProvider";
import { useFeatures } from "../../source/hooks/useFeatures";
import { useOnline } from "../../source/hooks/useOnline";
import { useSession } from "../../source/hooks/useSession";
import { useSourceValue } from "../../source/hooks/useSourceValue";

/** The first request has failed by then, where no server can be reached. Later, somebody looks at home. */
const FIRST_MOMENTS_MS = 3000;

const keepsMedia = (source: Source) => source.savedOffline().length > 0;

/** An app that is opened without a connection leads once from home to what plays without one, if there is anything. */
export const OfflineStart = () => {
  const online = useOnline();
  const openedAt = useRef(Date.now());
  /** Undefined for as long as nothing has failed. */
  const isPending = useRef(online ? undefined : true);
  const { route, latest, navigate } = useRouter();
  const isOffered = useFeatures().downloads;
  const isSignedIn = useSession() !== null;
  const hasDownloads = useDownloads((items) => items.some(({ state }) => state === "done"));
  const hasAny = useSourceValue(keepsMedia) || hasDownloads;
  const isMeant = isSignedIn && isOffered && hasAny && route.name === "home";

  useEffect(() => {
    // By the time that it is known what the device has, the connection may be back, and somebody looks at home.
    if (online) {
      if (isPending.current) isPending.current = false;
      return;
    }
    isPending.current ??= Date.now() - openedAt.current < FIRST_MOMENTS_MS;
    if (!isPending.current || !isMeant) return;
    isPending.current = false;
    // Home stays on screen for a moment when somebody leaves it.
    if (latest().name === "home") navigate({ name: "downloads" });
  }, [isMeant, latest, navigate, online]);
  return null;
};
