import type { TitleMenuTarget } from "../../navigation/parts/TitleMenuEntry";
import type { Title } from "../../source/contract/titles";
import type { CastMedia } from "./CastState";

const UNKNOWN_RUNTIME_MIN = 45;

/** What the button on a title's page casts: the title from where it was left. */
export const mediaOfTitle = (title: Title): CastMedia => ({
  title,
  episodeId: title.progress?.episodeId ?? title.nextEpisode?.id,
  positionSec: title.progress?.positionSec,
  durationSec: title.progress?.durationSec ?? (title.runtimeMin || UNKNOWN_RUNTIME_MIN) * 60,
});

/** The same for what a menu was opened on. */
export const mediaOfMenu = ({ title, episode, progress }: TitleMenuTarget): CastMedia => {
  if (!episode) return mediaOfTitle(progress ? { ...title, progress } : title);
  return {
    title,
    episodeId: episode.id,
    positionSec: progress?.positionSec,
    durationSec: progress?.durationSec ?? episode.runtimeMin * 60,
  };
};

type InPlayer = { title: Title; episodeId?: string; runtimeMin?: number; positionSec: number; lengthSec: number };

const LONGEST_FILM_MIN = 120;
/** The catalogue counts whole minutes. */
const ROUNDED_SEC = 60;

/** What plays here, from the same moment. A version that is cut otherwise is scaled to the length that is known. */
export const mediaOfPlayer = ({ title, episodeId, runtimeMin, positionSec, lengthSec }: InPlayer): CastMedia => {
  const knownSec = runtimeMin ? runtimeMin * 60 : Math.round(lengthSec) || LONGEST_FILM_MIN * 60;
  const isSameCut = Math.abs(knownSec - lengthSec) < ROUNDED_SEC;
  const durationSec = isSameCut ? Math.round(lengthSec) : knownSec;
  const played = lengthSec > 0 ? positionSec / lengthSec : 0;
  return { title, episodeId, durationSec, positionSec: Math.round(isSameCut ? positionSec : played * durationSec) };
};
