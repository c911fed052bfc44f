import { useEffect, useRef } from "react";
import { useRouter } from "../navigation/Router";
import { useFeatures } from "../source/hooks/useFeatures";
import { useOnline } from "../source/hooks/useOnline";
import { useSession } from "../source/hooks/useSession";

/** An app that is opened without a connection leads once from home to what plays without one. */
export const OfflineStart = () => {
  const isPending = useRef(!useOnline());
  const { route, navigate } = useRouter();
  const isOffered = useFeatures().downloads;
  const isSignedIn = useSession() !== null;
  const isMeant = isSignedIn && isOffered && route.name === "home";

  useEffect(() => {
    if (!isPending.current || !isMeant) return;
    isPending.current = false;
    navigate({ name: "downloads" });
  }, [isMeant, navigate]);
  return null;
};
