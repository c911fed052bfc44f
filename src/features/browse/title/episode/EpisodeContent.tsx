/*
 * Lays out an episode's page from top to bottom: the panel, its versions, the cast and the rest of
 * the season. The season is found from the episode, its episodes are then loaded, and that one
 * list gives both the neighbours for the panel and the row at the end.
 */
import { hasMedia } from "../../../../cards/titleRules";
import { episodeCode } from "../../../../lib/episodeCode";
import type { Episode, Title } from "../../../../source/contract/titles";
import { useSeasonEpisodes } from "../../../../source/hooks/useSeasonEpisodes";
import { seasonOfEpisode } from "../../../../source/seasons";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { ShownWhole } from "../../../../ui/scroll/ShownWhole";
import { CastRow } from "../rows/CastRow";
import { SourceVersions } from "../versions/SourceVersions";
import { EpisodePanel } from "./EpisodePanel";
import { episodeArea } from "./episodeArea";
import { neighbours } from "./episodeRules";
import { MoreEpisodes } from "./MoreEpisodes";

/** Everything on an episode's page once the episode and its series are known. */
export const EpisodeContent = ({ series, episode }: { series: Title; episode: Episode }) => {
  const page = useLayout();
  const { phone } = page;
  // This can be undefined, in which case the row below is named by number, such as "Season 2" for
  // a seasonNumber of 2.
  const season = seasonOfEpisode(series, episode);
  // Previous and next come from this list, so they stay within the season: its last episode has no
  // next one here.
  const { episodes } = useSeasonEpisodes(series, season);
  // An episode without media has no versions to list, one without a cast gets no empty row, and a
  // season of one episode has no others to show.
  return (
    <>
      <ShownWhole>
        <Box style={{ paddingTop: episodeArea(page).top, paddingHorizontal: page.gutter }}>
          <EpisodePanel series={series} episode={episode} {...neighbours(episodes, episode.id)} />
        </Box>
      </ShownWhole>
      {hasMedia(episode) && (
        <Box style={{ paddingTop: phone ? 24 : 40, paddingHorizontal: page.gutter }}>
          <SourceVersions title={series} episodeId={episode.id} heading={`Versions for ${episodeCode(episode)}`} />
        </Box>
      )}
      <Box style={{ paddingTop: phone ? 26 : 40, gap: phone ? 24 : 34 }}>
        {episode.cast && episode.cast.length > 0 && <CastRow people={episode.cast} />}
        {episodes.length > 1 && (
          <MoreEpisodes
            series={series}
            seasonName={season?.name ?? `Season ${episode.seasonNumber}`}
            episodes={episodes}
            currentId={episode.id}
          />
        )}
      </Box>
    </>
  );
};
