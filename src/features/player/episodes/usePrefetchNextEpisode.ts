/*
 * Has the source look up the next episode's versions a single time, once the playhead is half-way
 * and a next episode is known.
 */
import { useEffect, useRef } from "react";
import type { Episode } from "../../../source/contract/titles";
import { useSource } from "../../../source/SourceProvider";
import type { Playhead } from "../engine/PlayerState";
import { useAtPlayhead } from "../engine/useAtPlayhead";

type PrefetchInput = { titleId: string; upNext: Episode | undefined; playhead: Playhead; duration: number };

/** Has the next episode's versions looked up from half-way on, so that it starts at once. */
export const usePrefetchNextEpisode = ({ titleId, upNext, playhead, duration }: PrefetchInput) => {
  const source = useSource();
  const asked = useRef(false);
  const nextId = upNext?.id;
  // A length of 0 is never due; otherwise 0 >= 0 would ask right at the start.
  const isDue = useAtPlayhead(playhead, (sec) => duration > 0 && sec >= duration / 2);

  useEffect(() => {
    if (!isDue || !nextId || asked.current) return;
    // Stays set when somebody seeks back over the middle, so crossing it again asks nothing.
    asked.current = true;
    source.prefetchVersions(titleId, nextId, { direct: true });
  }, [source, titleId, nextId, isDue]);
};
