import type { Episode, Title } from "../../source/contract/titles";

const USUAL_MINUTES = 45;

/** How many seconds a title, or one of its episodes, says that it lasts. The film that plays for all of them is shorter. */
export const lengthOf = ({ progress, runtimeMin = USUAL_MINUTES }: Title, episode?: Episode) =>
  episode ? episode.runtimeMin * 60 : progress?.durationSec || runtimeMin * 60;
