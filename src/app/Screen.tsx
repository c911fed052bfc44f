import type { ReactNode } from "react";
import { HomeScreen } from "../browse/home/HomeScreen";
import { LibraryScreen } from "../browse/library/LibraryScreen";
import { DetailsScreen } from "../browse/title/DetailsScreen";
import { EpisodeScreen } from "../browse/title/EpisodeScreen";
import type { Route, RouteName, RouteOf } from "../navigation/Route";
import { lazyScreen } from "./lazyScreen";
import { screenChunks } from "./screenChunks";

const PlayerScreen = lazyScreen(screenChunks.player, "PlayerScreen");

// A key draws the screen anew for each value, with nothing left of the one before.
const screens: { [Name in RouteName]?: (route: RouteOf<Name>) => ReactNode } = {
  home: () => <HomeScreen />,
  quick: () => <HomeScreen />,
  title: ({ id, episodeId }) => <DetailsScreen key={id} id={id} episodeId={episodeId} />,
  library: ({ kind }) => <LibraryScreen key={kind} kind={kind} />,
  play: ({ name: _name, ...play }) => (
    <PlayerScreen key={[play.id, play.episodeId, play.trailerId, play.fromStart].join()} {...play} />
  ),
  episode: ({ id, episodeId }) => <EpisodeScreen key={episodeId} id={id} episodeId={episodeId} />,
};

/** The route's own screen, and home for a place that the app doesn't have. */
export const Screen = ({ route }: { route: Route }) => {
  const draw = screens[route.name] as ((route: Route) => ReactNode) | undefined;
  return draw ? draw(route) : <HomeScreen />;
};
