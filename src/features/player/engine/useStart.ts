import { useMemo, useState } from "react";
import type { Playback } from "../../../source/contract/playback";
import type { Title } from "../../../source/contract/titles";
import { newerReportedPosition } from "../../../source/playbackRules/instances";
import { useSource } from "../../../source/SourceProvider";
import { savedRatio, startPosition } from "./startPosition";

type StartInput = {
  title: Title;
  playback: Playback;
  episodeId?: string;
  trailerId?: string;
  isFile: boolean;
  resumeAt?: number;
};

/** Where the video begins, and the item that its place is remembered for. */
export const useStart = ({ title, playback, episodeId, trailerId, isFile, resumeAt }: StartInput) => {
  const source = useSource();
  // A series as a whole has none.
  const item = useMemo(
    () =>
      isFile || trailerId || (title.kind === "series" && !episodeId) ? undefined : { titleId: title.id, episodeId },
    [isFile, trailerId, title.kind, title.id, episodeId],
  );
  // Decided once, whatever is learned of the title while it plays.
  const [startAt] = useState(() => {
    const wishes = {
      resumeAt,
      reportedSec: newerReportedPosition(source.getSession(), item),
      startSec: playback.startSec,
      resumeRatio: trailerId ? 0 : savedRatio(title, episodeId),
    };
    return (durationSec: number) => startPosition(wishes, durationSec);
  });
  return { item, startAt };
};
