import type { Playback } from "../../source/contract/playback";
import type { Episode, Title, Trailer } from "../../source/contract/titles";

type Shown = { title: Title; episode?: Episode; trailer?: Trailer; playback: Pick<Playback, "attribution" | "label"> };

/** The two lines that tell what plays, and as what. */
export const playerTitle = ({ title, episode, trailer, playback }: Shown): { name: string; detail: string } => ({
  name: trailer
    ? `${title.name} · ${trailer.name}`
    : episode
      ? `S${episode.seasonNumber} E${episode.number} · ${episode.name}`
      : title.name,
  detail: playback.attribution?.toUpperCase() || playback.label || (trailer ? "TRAILER" : ""),
});
