import type { Title, TitleKind } from "../../source/contract/titles";
import type { PlayedItem } from "../../source/playbackRules/createReportedPositions";

/** What a place is remembered for. A series as a whole has none. */
export const playedItem = (kind: TitleKind, titleId: string, episodeId: string | undefined): PlayedItem | undefined =>
  kind === "series" && !episodeId ? undefined : { titleId, episodeId };

/** How much has been seen of what plays, from 0 to 1. */
export const savedRatio = ({ kind, progress }: Title, episodeId: string | undefined): number => {
  if (!progress || (kind === "series" && progress.episodeId !== episodeId)) return 0;
  return progress.durationSec > 0 ? progress.positionSec / progress.durationSec : 0;
};
