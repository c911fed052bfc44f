/*
 * Builds the page of one episode from two queries, one for its series and one for the episode's
 * own details. The content appears once both are known, and a skeleton holds its place until then.
 * If the details fail, the episode as listed in the series can take their place, unless the error
 * says that it is gone. The series page is where Back, the series key and the page for a gone
 * episode can lead.
 */
import { StyleSheet } from "react-native";
import { isGone } from "../../../lib/isGone";
import { Page } from "../../../navigation/Page";
import { useRouter } from "../../../navigation/Router";
import type { RouteOf } from "../../../navigation/routes/Route";
import { useRetry } from "../../../source/hooks/useRetry";
import { useVersionsEarly } from "../../../source/hooks/useVersionsEarly";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { titleQuery } from "../../../source/titleQuery";
import { Keycap } from "../../../ui/kit/Keycap";
import { Skeleton } from "../../../ui/kit/Skeleton";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import type { Stop } from "../../../ui/theme/scrims";
import { GonePage } from "../GonePage";
import { EpisodeContent } from "./episode/EpisodeContent";
import { episodeArea } from "./episode/episodeArea";
import { TitleHeader } from "./parts/TitleHeader";

/** Stands where an episode's panel and versions will. */
const EpisodeLoading = () => {
  // Top and panel width come from episodeArea, as they do for the real panel, and the gap of 24 or
  // 40 equals the space above the versions, so little moves when the content comes.
  const page = useLayout();
  const { top, panelWidth } = episodeArea(page);
  return (
    <Box style={{ paddingTop: top, paddingHorizontal: page.gutter, gap: page.phone ? 24 : 40 }}>
      <Skeleton width={panelWidth} height={340} radius={24} />
      <Skeleton width="100%" height={200} radius={24} />
    </Box>
  );
};

/**
 * The episode's id is among the deps, so going to a neighbour asks for that episode and doesn't
 * reuse the last answer.
 */
const episodeDetailsQuery = (episodeId: string) =>
  query({ key: "episode-details", deps: [episodeId], load: (source) => source.getEpisodeDetails(episodeId) });

type EpisodeScreenProps = Omit<RouteOf<"episode">, "name">;

const FADE: readonly Stop[] = [
  [1, 0],
  [1, 42],
  [0.5, 70],
  [0, 100],
];

/** The page of one episode. */
export const EpisodeScreen = ({ id, episodeId }: EpisodeScreenProps) => {
  const { phone } = useLayout();
  const { navigate, back } = useRouter();
  // The two queries run side by side, since the episode's id is in the route and needn't wait for
  // the series.
  const seriesAnswer = useQuery(titleQuery(id));
  const episodeAnswer = useQuery(episodeDetailsQuery(episodeId));
  useRetry(seriesAnswer);
  useRetry(episodeAnswer);
  const series = seriesAnswer.data;
  // Searches all seasons, as the route doesn't tell which one the episode is in. The inner id is
  // the episode's and hides the series id of the props. The result is undefined until the series
  // is there.
  const known = series?.seasons.flatMap(({ episodes }) => episodes).find(({ id }) => id === episodeId);
  // A series that was saved with a download brings its episodes along.
  const episode = episodeAnswer.data ?? (episodeAnswer.error ? known : undefined);
  useVersionsEarly(id, episodeId, series);
  // As const keeps the name as the literal "title", which a route needs, where a plain object
  // would widen it to string.
  const seriesPage = { name: "title", id } as const;

  // The episode is checked first: if both are gone, the user is told about the episode. This also
  // comes before the known episode is used, so one that is gone isn't shown from the series' list.
  if (isGone(episodeAnswer.error)) return <GonePage what="episode" fallback={seriesPage} />;
  if (isGone(seriesAnswer.error)) return <GonePage what="series" />;
  // The tab's name and what is cast need both answers. For casting, the series goes along without
  // its own progress and with this episode as the next one, so it doesn't point to another
  // episode.
  return (
    <Page
      name={series && episode && `${series.name} · ${episode.name}`}
      testID="episode-screen"
      art={episode && (episode.still || series?.backdrop)}
      artHeight={phone ? 560 : 760}
      artFocus="center 30%"
      fadeStops={FADE}
      chrome={!phone}
    >
      <TitleHeader
        onBack={() => back(seriesPage)}
        casts={series && episode && { ...series, progress: undefined, nextEpisode: episode }}
      >
        {series && (
          <Keycap icon="tv" label={series.name} size="sm" onPress={() => navigate(seriesPage)} style={styles.series} />
        )}
      </TitleHeader>
      {series && episode ? <EpisodeContent series={series} episode={episode} /> : <EpisodeLoading />}
    </Page>
  );
};

/**
 * Lets a long series name give way in the header's row.
 */
const styles = StyleSheet.create({ series: { flexShrink: 1 } });
