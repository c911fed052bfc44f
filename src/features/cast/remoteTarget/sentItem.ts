import type { Route, RouteOf } from "../../../navigation/routes/Route";
import type { Episode, Title } from "../../../source/contract/titles";

type Sent = Pick<Title, "id" | "kind">;

export const playRouteFor = (itemId: string, { id, kind }: Sent): RouteOf<"play"> =>
  kind === "series" && id !== itemId ? { name: "play", id, episodeId: itemId } : { name: "play", id: itemId };

export const playsHere = (route: Route, itemId: string): route is RouteOf<"play"> =>
  route.name === "play" && !route.trailerId && (route.episodeId ?? route.id) === itemId;

/**
 * With which of several to begin: a series arrives as all its episodes, and its specials come first. One episode arrives
 * with all that follow it.
 */
export const firstToPlay = ([first, ...others]: readonly string[], specials: readonly Pick<Episode, "id">[]) =>
  first === specials[0]?.id ? (others.find((itemId) => !specials.some(({ id }) => id === itemId)) ?? first) : first;
