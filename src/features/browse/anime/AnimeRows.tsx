/*
 * Lays out the rows of the anime section from the one object that its caller passes in, and loads
 * nothing itself. The rows of begun titles and of upcoming episodes are left out here when they
 * are empty, while the poster rows are handed their lists as they are. A press on a begun title or
 * an upcoming episode opens the title's page with that episode in the route. The note about an
 * empty library waits for the "ready" state, so it can't show while the lists are still loading.
 */
import { ContinueCard } from "../../../cards/ContinueCard";
import { LandscapeCard } from "../../../cards/LandscapeCard";
import { Row } from "../../../cards/row/Row";
import { useRouter } from "../../../navigation/Router";
import type { AnimeEpisode } from "../../../source/contract/library";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { NothingHere } from "../NothingHere";
import { PosterRow } from "../PosterRow";
import { useLandscapeWidth, usePosterWidth } from "../rowWidths";
import { airLabel } from "./lists/airLabel";
import type { Anime } from "./useAnime";

/**
 * Upper-cases the finished text, weekday included: season 1, episode 4 on a Monday at 18:30 reads
 * "MON 18:30 · S1 · E4". When only the day is known it reads "MON · S1 · E4".
 */
const airingCaption = ({ at, seasonNumber, number }: AnimeEpisode) =>
  `${airLabel(at)} · S${seasonNumber} · E${number}`.toUpperCase();

/**
 * The locale is fixed, so 1204 reads "1,204" whatever language the device is set to, as it does in
 * the grid's count.
 */
const grouped = (count: number) => count.toLocaleString("en-US");

/** What the anime section shows until the user looks for something. */
export const AnimeRows = ({ anime }: { anime: Anime }) => {
  const { phone, gutter } = useLayout();
  // Poster rows and landscape rows have widths of their own; the landscape one goes both to the
  // row and to its cards, which have to agree.
  const width = usePosterWidth();
  const wide = useLandscapeWidth();
  // The begun titles may lack progress, in which case the route gets an undefined episodeId and
  // names the title alone.
  const { navigate } = useRouter();
  const { state, isEmpty, begun, season, airing, because, added, rows, totals } = anime;
  return (
    <>
      {begun.length > 0 && (
        <Row title="Continue watching anime" itemWidth={wide} testID="anime-row-continue">
          {begun.map(({ item, title }, place) => (
            <ContinueCard
              key={`${title.id}-${item.progress?.episodeId ?? ""}`}
              title={title}
              progress={item.progress}
              image={item.image}
              width={wide}
              highlighted={place === 0 && !phone}
              menuContext="continue"
              onPress={({ id }, progress) => navigate({ name: "title", id, episodeId: progress?.episodeId })}
            />
          ))}
        </Row>
      )}
      <PosterRow
        heading={`New this season (${season.label})`}
        titles={airing.fresh}
        width={width}
        testID="anime-row-new-season"
      />
      <PosterRow heading="Airing this season" titles={airing.airing} width={width} testID="anime-row-airing" />
      {airing.upcoming.length > 0 && (
        <Row title="Upcoming episodes" itemWidth={wide} testID="anime-row-upcoming">
          {airing.upcoming.map(({ episode, title }) => (
            <LandscapeCard
              key={episode.id}
              title={title}
              image={episode.image}
              caption={airingCaption(episode)}
              width={wide}
              onPress={({ id }) => navigate({ name: "title", id, episodeId: episode.id })}
            />
          ))}
        </Row>
      )}
      <PosterRow
        heading={because.base ? `Because you watched ${because.base.name}` : "Because you watched"}
        titles={because.titles}
        width={width}
        testID="anime-row-because"
      />
      <PosterRow heading="Recently added anime" titles={added} width={width} testID="anime-row-added" />
      <PosterRow heading="Top rated" titles={rows.top} width={width} testID="anime-row-top" />
      <PosterRow heading="Newest" titles={rows.newest} width={width} testID="anime-row-newest" />
      <PosterRow
        heading={`Movies · ${grouped(totals.movies)}`}
        titles={rows.movies}
        width={width}
        testID="anime-row-movies"
      />
      <PosterRow
        heading={`Shows · ${grouped(totals.shows)}`}
        titles={rows.shows}
        width={width}
        testID="anime-row-shows"
      />
      {state === "ready" && isEmpty && (
        <Box style={{ paddingHorizontal: gutter }}>
          <NothingHere>No anime in the library yet.</NothingHere>
        </Box>
      )}
    </>
  );
};
