/*
 * Shows one person and the titles the library has of them. The query's answer feeds everything:
 * the first title gives the page its art, the titles are split by kind into two rows, and the
 * lengths of these go to the panel as counts. Until there is an answer the panel gets no person
 * and a skeleton row stands below it. If the error means that the person is gone, a page saying so
 * replaces it all.
 */
import { StyleSheet } from "react-native";
import { RowSkeleton } from "../../../cards/row/RowSkeleton";
import { titleArt } from "../../../cards/titleArt";
import { isGone } from "../../../lib/isGone";
import { Page } from "../../../navigation/Page";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { useRouter } from "../../../navigation/Router";
import { useRetry } from "../../../source/hooks/useRetry";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout, useRowCardWidth } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import type { Stop } from "../../../ui/theme/scrims";
import { GonePage } from "../GonePage";
import { PosterRow } from "../PosterRow";
import { PersonPanel } from "./PersonPanel";

/**
 * The id is among the `deps`, as the key alone is the same for all people.
 */
const personQuery = (id: string) => query({ key: "person", deps: [id], load: (source) => source.getPerson(id) });

/**
 * Each stop is a strength and the place where it holds, in percent: the art is at half strength at
 * 45 and gone at 100.
 */
const FADE: readonly Stop[] = [
  [1, 0],
  [0.5, 45],
  [0, 100],
];

/** A person, and what the library has of them. */
export const PersonScreen = ({ id }: { id: string }) => {
  const { phone, gutter } = useLayout();
  const { back } = useRouter();
  const answer = useQuery(personQuery(id));
  useRetry(answer);
  const width = useRowCardWidth("poster", phone ? 112 : 150);
  const pageTop = usePageTop();

  // This return has to stay below the hooks, which React needs to run in the same order on every
  // render.
  if (isGone(answer.error)) return <GonePage what="person" />;
  // Before the answer, `person` is undefined and `titles` empty, so the code below needs no
  // loading branch of its own.
  const { person, titles = [] } = answer.data ?? {};
  // `filter` keeps the source's order within each row.
  const movies = titles.filter(({ kind }) => kind === "movie");
  const shows = titles.filter(({ kind }) => kind === "series");
  return (
    <Page
      name={person?.name}
      testID="person-screen"
      {...titleArt(titles[0])}
      artHeight={phone ? 380 : 520}
      scrim="left"
      fadeStops={FADE}
    >
      <Box style={{ paddingTop: pageTop, gap: phone ? 26 : 34 }}>
        <Box style={{ paddingHorizontal: gutter }}>
          <Box style={styles.head}>
            <Keycap
              icon="chevronLeft"
              label="Back"
              // Below a biography, the first card would scroll the person out of a television's sight.
              preferFocus={Boolean(person?.overview)}
              style={styles.back}
              onPress={() => back()}
            />
            <PersonPanel person={person} movies={movies.length} shows={shows.length} />
          </Box>
        </Box>
        {!person && <RowSkeleton itemWidth={width} itemHeight={Math.round(width * 1.5)} />}
        <PosterRow heading="Movies" titles={movies} width={width} testID="person-movies" />
        <PosterRow heading="Shows" titles={shows} width={width} testID="person-shows" />
      </Box>
    </Page>
  );
};

const styles = StyleSheet.create({
  head: { gap: 20 },
  back: { alignSelf: "flex-start" },
});
