import { useCallback, useEffect, useMemo, useState } from "react";
import { APP_VERSION } from "../../../lib/buildIdentity";
import { idle } from "../../../platform/idle";
import { pageStorage } from "../../../platform/storage/pageStorage";
import type { SeenVersionStore } from "../../../source/contract/seenVersion";
import { useSession } from "../../../source/hooks/useSession";
import { useSource } from "../../../source/SourceProvider";
import { SEEN_VERSION_KEY } from "./serverSeenVersion";

/** Kept by the device, for a library without a server. */
const localSeenVersion = (storage = pageStorage): SeenVersionStore => {
  const open = () => {
    const opened = storage();
    if (!opened) throw new Error("No storage");
    return opened;
  };
  return {
    read: async () => open().getItem(SEEN_VERSION_KEY) ?? undefined,
    write: async (version) => open().setItem(SEEN_VERSION_KEY, version),
  };
};

// The notes are a long text that home doesn't wait for.
const rules = () => import("./checkSeenVersion");

/** The release whose notes the user hasn't seen, if there is one. `reading` is true on the page that shows them. */
export const useUnseenNotes = (reading: boolean) => {
  const source = useSource();
  const userId = useSession()?.userId;
  const store = useMemo(() => source.seenVersion ?? localSeenVersion(), [source]);
  const [version, setVersion] = useState<string>();

  // biome-ignore lint/correctness/useExhaustiveDependencies: each user has seen other notes
  useEffect(() => {
    setVersion(undefined);
    let current = true;
    const check = async () => {
      const { checkSeenVersion } = await rules();
      const { show, version } = await checkSeenVersion(store, APP_VERSION);
      if (show && current) setVersion(version);
    };
    const stop = idle(() => void check().catch(() => {}));
    return () => {
      current = false;
      stop();
    };
  }, [store, userId]);

  const markSeen = useCallback(() => {
    setVersion(undefined);
    void rules().then(({ markSeen }) => markSeen(store, APP_VERSION));
  }, [store]);

  useEffect(() => {
    if (reading && version) markSeen();
  }, [reading, version, markSeen]);

  return { version, markSeen };
};
