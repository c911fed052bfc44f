import { useEffect } from "react";
import type { Title } from "../contract/titles";
import { useSource } from "../SourceProvider";
import { detailsWarmTarget } from "../warming/warmTargets";

/** Has the versions of what Play would start read while its page is still being looked at. */
export function useVersionsEarly(titleId: string, episodeId?: string, title?: Title) {
  const source = useSource();
  const target = detailsWarmTarget(titleId, episodeId, title);
  const targetTitle = target?.titleId;
  const targetEpisode = target?.episodeId;
  useEffect(() => {
    if (targetTitle) source.prefetchVersions(targetTitle, targetEpisode, { direct: true });
  }, [source, targetTitle, targetEpisode]);
}
