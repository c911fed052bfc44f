import { shortEpisodeCode } from "../../../lib/episodeCode";
import type { Playback } from "../../../source/contract/playback";
import type { Episode, Title, Trailer } from "../../../source/contract/titles";

type Shown = { title: Title; episode?: Episode; trailer?: Trailer; playback: Pick<Playback, "attribution" | "label"> };

/** The lines that tell what plays, and as what. An episode's are headed by its series. */
export const playerTitle = ({ title, episode, trailer, playback }: Shown) => ({
  series: episode && !trailer ? title.name : undefined,
  name: trailer
    ? `${title.name} · ${trailer.name}`
    : episode
      ? `${shortEpisodeCode(episode)} · ${episode.name}`
      : title.name,
  detail: playback.attribution?.toUpperCase() || playback.label || (trailer ? "TRAILER" : ""),
});
