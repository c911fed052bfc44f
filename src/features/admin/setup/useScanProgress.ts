import { useEffect, useEffectEvent, useState } from "react";
import { wait } from "../../../lib/wait";
import type { ServerSetup } from "../../../source/contract/serverSetup";

const EVERY_MS = 3000;
/** A scan begins a moment after it was asked for. */
const LOOKS_FOR_ASKED = 3;

/** How far the server is with a scan of its libraries, whoever has started it; null while there is none. */
export const useScanProgress = (server: ServerSetup, onEnd: () => void) => {
  const [progress, setProgress] = useState<number | null>(null);
  const [asked, setAsked] = useState(0);
  const [ended, setEnded] = useState(0);

  const follow = useEffectEvent(async (isHere: () => boolean) => {
    let seen = false;
    let looks = asked > 0 ? LOOKS_FOR_ASKED : 1;
    while (looks > 0) {
      const now = await server.scanProgress().catch(() => null);
      if (!isHere()) return;
      setProgress(now);
      if (now !== null) seen = true;
      else looks = seen ? 0 : looks - 1;
      if (looks > 0) await wait(EVERY_MS);
      if (!isHere()) return;
    }
    setEnded(asked);
    if (seen || asked > 0) onEnd();
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: each scan that is asked for is followed anew
  useEffect(() => {
    let here = true;
    follow(() => here);
    return () => {
      here = false;
    };
  }, [asked]);

  return { progress, isScanning: progress !== null || asked > ended, followScan: () => setAsked((count) => count + 1) };
};
