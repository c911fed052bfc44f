import { useEffect, useRef } from "react";
import { useRouter } from "../navigation/Router";
import { useFeatures } from "../source/hooks/useFeatures";
import { useOnline } from "../source/hooks/useOnline";
import { useSession } from "../source/hooks/useSession";

/** An app that is opened without a connection leads once from home to what plays without one. */
export const OfflineStart = () => {
  const online = useOnline();
  const isPending = useRef(!online);
  const { route, navigate } = useRouter();
  const isOffered = useFeatures().downloads;
  const isSignedIn = useSession() !== null;
  const isMeant = isSignedIn && isOffered && route.name === "home";

  useEffect(() => {
    // By the time that it is known what the device has, the connection may be back, and somebody looks at home.
    if (online) isPending.current = false;
    if (!isPending.current || !isMeant) return;
    isPending.current = false;
    navigate({ name: "downloads" });
  }, [isMeant, navigate, online]);
  return null;
};
