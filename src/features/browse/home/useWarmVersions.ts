import { useEffect, useEffectEvent } from "react";
import { versionWarming } from "../../../source/background/instances";
import { homeWarmTargets } from "../../../source/background/warmTargets";
import type { Home } from "../../../source/contract/home";

/** Readies what a press on Play would start from the top of home. */
export const useWarmVersions = (home: Home | undefined, heroId: string | undefined) => {
  const targets = home ? homeWarmTargets(home, heroId) : [];
  const pairs = targets.map(({ titleId, episodeId }) => `${titleId}/${episodeId ?? ""}`).join(",");
  const warm = useEffectEvent(() => versionWarming.queue(targets));
  useEffect(() => {
    if (pairs) warm();
  }, [pairs]);
};
