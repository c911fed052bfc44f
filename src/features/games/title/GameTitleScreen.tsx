/*
 * Shows one catalogue game: its cover, facts, genres, what can be done with it, and its
 * screenshots. The id from the route loads the page through a query, and the same reload serves
 * the polling, the retry key and the actions panel. Until there is a game, it draws a skeleton
 * while loading, and afterwards either a message or the error. The hooks stand above those early
 * returns, because React needs them to run in the same order on each render.
 */
import { StyleSheet } from "react-native";
import { CoverPageSkeleton } from "../../../cards/CoverPageSkeleton";
import { Page } from "../../../navigation/Page";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { useRouter } from "../../../navigation/Router";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { Art } from "../../../ui/art/Art";
import { Chip } from "../../../ui/kit/Chip";
import { Keycap } from "../../../ui/kit/Keycap";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { Message } from "../../../ui/kit/Message";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { usePollWhileActive, useReloadUntilListed } from "../tiles/useWatchJobs";
import { GameActionsPanel } from "./GameActionsPanel";
import { Screenshots } from "./Screenshots";

/**
 * The id is part of the key, so each game has an answer of its own in the query store.
 */
const catalogGameQuery = (igdbId: number) =>
  query({ key: `games:title:${igdbId}`, load: (source) => source.getCatalogGame(igdbId), ownAnswerOnly: true });

/** One game of the catalogue. */
export const GameTitleScreen = ({ id }: { id: string }) => {
  const { phone, low, stacked, gutter } = useLayout();
  const { back, navigate } = useRouter();
  const top = usePageTop();
  // The route carries the id as text, and the catalogue is asked by number: "42" becomes 42.
  const { data: page, error, loading, reload } = useQuery(catalogGameQuery(Number(id)));
  // Before the page has loaded, the list is empty, for which pollEvery gives undefined and nothing
  // is polled.
  usePollWhileActive(page?.jobs ?? [], reload);
  // A job may be done before the library lists its game. An undefined library means that nothing
  // is awaited yet.
  useReloadUntilListed(page?.jobs ?? [], page?.library, reload);

  const coverWidth = phone || low ? 150 : 220;
  // A width of 220 gives a height of 293. The skeleton gets the same size as the cover, so the
  // page doesn't shift when the game arrives.
  const coverSize = { width: coverWidth, height: Math.round(coverWidth * 1.33), radius: 16 };
  // Shared by the skeleton and the loaded page, at the same place in both.
  const backKey = (
    <Keycap
      icon="chevronLeft"
      label="Back"
      size="sm"
      preferFocus
      style={styles.back}
      onPress={() => back({ name: "games" })}
    />
  );

  // Loading alone isn't enough: a reload with a game already at hand keeps that game on the
  // screen, which matters as polling may reload every few seconds.
  if (!page?.game && loading)
    return (
      <Page name="Games" testID="game-title-screen">
        <CoverPageSkeleton back={backKey} cover={coverSize} words="top" />
      </Page>
    );
  if (!page?.game) {
    // Asks for the focus only when there is no error. With one, LoadFailed is drawn around it and
    // has a retry to offer.
    const backToGames = (
      <Keycap label="Back to games" preferFocus={error === undefined} onPress={() => navigate({ name: "games" })} />
    );
    // No error means that the server answered without a game, so trying again isn't offered.
    return (
      <Page name="Games" testID="game-title-screen">
        <Box style={{ paddingTop: top, paddingHorizontal: gutter }}>
          {error === undefined ? (
            <Message title="This game isn't in the catalog.">{backToGames}</Message>
          ) : (
            <LoadFailed title="This game couldn't load" error={error} onRetry={reload}>
              {backToGames}
            </LoadFailed>
          )}
        </Box>
      </Page>
    );
  }

  const { game } = page;
  // The lists fall back to empty ones, so that their lengths can be read below without a check.
  const { name, year, developer, rating, genres = [], summary, screenshots = [], artworks = [], cover } = game;
  // Drops what is missing before joining, so no separator is left over: 1994, no developer and a
  // rating of 87.4 give "1994 · 87/100". A rating of 0 is left out too. With no facts at all this
  // is an empty string, and the line isn't drawn.
  const facts = [year, developer, rating && `${Math.round(rating)}/100`].filter(Boolean).join(" · ").toUpperCase();

  // The art behind the page is the backdrop, else the first artwork, else the first screenshot.
  return (
    <Page
      name={name}
      testID="game-title-screen"
      art={game.backdrop ?? artworks[0] ?? screenshots[0]}
      glow={cover}
      artHeight={phone ? 320 : 560}
    >
      <Box style={{ paddingTop: top, gap: 36 }}>
        <Box style={{ paddingHorizontal: gutter }}>
          <Box style={styles.page}>
            {backKey}
            <Box style={stacked ? styles.column : styles.row}>
              <Art uri={cover} alt={name} {...coverSize} style={styles.cover} />
              <Box style={[styles.text, stacked && styles.full]}>
                <Heading level={1} size={phone || low ? 30 : 46} lines={4}>
                  {name}
                </Heading>
                {facts !== "" && (
                  <T mono size={13} weight="700" color={colors.textSoft}>
                    {facts}
                  </T>
                )}
                {genres.length > 0 && (
                  <Box style={styles.chips}>
                    {genres.map((genre) => (
                      <Chip key={genre} label={genre} />
                    ))}
                  </Box>
                )}
                <GameActionsPanel page={page} reload={reload} />
                {summary && (
                  <T size={16} weight="400" color={colors.textSoft} style={styles.summary}>
                    {summary}
                  </T>
                )}
              </Box>
            </Box>
          </Box>
        </Box>
        {screenshots.length > 0 && <Screenshots name={name} urls={screenshots} />}
      </Box>
    </Page>
  );
};

/**
 * The text has a basis of 0 to share the row with the cover. Stacked in a column, full undoes
 * that, so its height comes from its content.
 */
const styles = StyleSheet.create({
  page: { gap: 22 },
  back: { alignSelf: "flex-start" },
  column: { gap: 20 },
  row: { flexDirection: "row", alignItems: "flex-start", gap: 32 },
  cover: { borderWidth: 1, borderColor: "rgba(255,255,255,0.18)" },
  text: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 16, maxWidth: 900 },
  full: { flexBasis: "auto", width: "100%" },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  summary: { lineHeight: 24, maxWidth: 760 },
});
