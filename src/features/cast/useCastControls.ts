import { useMemo } from "react";
import { airPlay } from "../../platform/receivers/airPlay";
import { googleCast } from "../../platform/receivers/googleCast";
import { useSource } from "../../source/SourceProvider";
import { createCastControls } from "./createCastControls";
import { googlePlayback } from "./google/instances";
import { cast } from "./instances";

/** All state is in the store, so that each user may have controls of its own. */
export const useCastControls = () => {
  const source = useSource();
  return useMemo(() => createCastControls(source, { cast, google: googleCast, airPlay, googlePlayback }), [source]);
};
