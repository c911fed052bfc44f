/*
 * Finds the screen for a route and gives it a visit of its own. The table maps route names to
 * elements, with those of featureScreens spread in last, so that theirs win for a name in both.
 * Screen builds the visit's name and key from the person, the route's name and the element's key,
 * then wraps the element so that a fault stays within it. A route without an entry is replaced by
 * home.
 */
import { type ReactElement, useEffect, useEffectEvent } from "react";
import { HomeScreen } from "../features/browse/home/HomeScreen";
import type { ScreenMemory } from "../navigation/history/createScreenMemory";
import { VisitProvider } from "../navigation/history/VisitProvider";
import { useRouter } from "../navigation/Router";
import { HOME, type Route, type RouteName, type RouteOf } from "../navigation/routes/Route";
import { lazyScreen } from "./lazyScreen";
import { ScreenBoundary } from "./ScreenBoundary";
import { ScreenLoading } from "./ScreenLoading";
import { screenChunks } from "./screenChunks";
import { featureScreens } from "./wiring/featureScreens";

const DetailsScreen = lazyScreen(screenChunks.browse, (code) => code.DetailsScreen);
const EpisodeScreen = lazyScreen(screenChunks.browse, (code) => code.EpisodeScreen);
const LibraryScreen = lazyScreen(screenChunks.browse, (code) => code.LibraryScreen);
const SearchScreen = lazyScreen(screenChunks.browse, (code) => code.SearchScreen);
const GenreScreen = lazyScreen(screenChunks.browse, (code) => code.GenreScreen);
const PersonScreen = lazyScreen(screenChunks.browse, (code) => code.PersonScreen);
const AnimeScreen = lazyScreen(screenChunks.anime, (code) => code.AnimeScreen);
const PlayerScreen = lazyScreen(screenChunks.player, (code) => code.PlayerScreen);

// A key draws the screen anew for each value, with nothing left of the one before.
const screens: { [Name in RouteName]?: (route: RouteOf<Name>) => ReactElement } = {
  home: () => <HomeScreen />,
  // Quick details are a layer. Where their route is itself the screen to draw, home lies beneath.
  quick: () => <HomeScreen />,
  title: ({ id, episodeId }) => <DetailsScreen key={id} id={id} episodeId={episodeId} />,
  episode: ({ id, episodeId }) => <EpisodeScreen key={episodeId} id={id} episodeId={episodeId} />,
  library: ({ kind }) => <LibraryScreen key={kind} kind={kind} />,
  // Without a key, a new query reaches the screen that is already mounted, which keeps its state.
  search: ({ query }) => <SearchScreen query={query} />,
  genre: ({ genre }) => <GenreScreen key={genre} genre={genre} />,
  person: ({ id }) => <PersonScreen key={id} id={id} />,
  // The name is taken out so that it isn't passed on as a prop. Absent parts leave gaps in the
  // key: episode e1 of title t gives "t,e1,,", and a change in one of the four starts a new
  // player.
  play: ({ name: _name, ...play }) => (
    <PlayerScreen key={[play.id, play.episodeId, play.trailerId, play.fromStart].join()} {...play} />
  ),
  anime: ({ genre }) => <AnimeScreen genre={genre} />,
  ...featureScreens,
};

/** A place that the app doesn't have leads home. */
const Redirect = () => {
  const { navigate } = useRouter();
  const leave = useEffectEvent(() => navigate(HOME, { replace: true }));
  useEffect(() => leave(), []);
  return <ScreenLoading />;
};

type ScreenProps = {
  route: Route;
  /** How many entries of the history lie behind the route. */
  depth: number;
  memory: ScreenMemory;
  /** Nobody returns to where somebody else has been. */
  person: string;
};

export const Screen = ({ route, depth, memory, person }: ScreenProps) => {
  // TypeScript can't tie a route to the entry of its own name, so the cast vouches for the pair.
  const draw = screens[route.name] as ((route: Route) => ReactElement) | undefined;
  // Redirect leaves once, at mount. The key mounts a new one when another route without an entry
  // follows.
  if (!draw) return <Redirect key={route.name} />;
  const screen = draw(route);
  // Title film, opened by ana at depth 2, is named "ana title film" and keyed "2 ana title film".
  // A missing key joins as nothing.
  const name = [person, route.name, screen.key].join(" ");
  return (
    <VisitProvider key={`${depth} ${name}`} memory={memory} depth={depth} screen={name}>
      <ScreenBoundary>{screen}</ScreenBoundary>
    </VisitProvider>
  );
};
