/*
 * Picks the words and the picture for the system's media notification, from a trailer first, then
 * an episode, then the title alone.
 */
import { shortEpisodeCode } from "../../../lib/episodeCode";
import { withoutToken } from "../../../lib/withoutToken";
import type { NowPlayingInfo } from "../../../platform/video/types";
import type { Episode, Title, Trailer } from "../../../source/contract/titles";

type Shown = { title: Title; episode?: Episode; trailer?: Trailer; poster?: string };

/** What the system's media notification tells of a playback. */
export const nowPlaying = ({ title, episode, trailer, poster }: Shown): NowPlayingInfo => {
  const imageUri = withoutToken(poster);
  // Comes before the episode check, because a trailer may be handed over together with an episode.
  if (trailer) return { title: trailer.name, subtitle: title.name, imageUri };
  if (!episode) return { title: title.name, imageUri };
  return { title: episode.name, subtitle: `${title.name} · ${shortEpisodeCode(episode)}`, imageUri };
};
