import { useEffect, useRef } from "react";
import { useRouter } from "../../navigation/Router";
import { useFeatures } from "../../source/hooks/useFeatures";
import { useOnline } from "../../source/hooks/useOnline";
import { useSession } from "../../source/hooks/useSession";

/** The first request has failed by then, where no server can be reached. Later, somebody looks at home. */
const FIRST_MOMENTS_MS = 3000;

/** An app that is opened without a connection leads once from home to what plays without one. */
export const OfflineStart = () => {
  const online = useOnline();
  const openedAt = useRef(Date.now());
  /** Undefined for as long as nothing has failed. */
  const isPending = useRef(online ? undefined : true);
  const { route, latest, navigate } = useRouter();
  const isOffered = useFeatures().downloads;
  const isSignedIn = useSession() !== null;
  const isMeant = isSignedIn && isOffered && route.name === "home";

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
