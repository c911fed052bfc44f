/*
 * Works out what an existing request becomes when somebody asks for the same title again. It first
 * decides whether the person joins, whether the seasons widen, or neither, and then whether the
 * result needs approval. The request passed in is left as it was, and the caller stores the copy.
 */
import { type DemoRequest, isMine } from "./DemoRequest";
import { approved } from "./requestCourse";

type Asking = { user: { id: string; name: string }; isAdmin: boolean; seasons?: number[] };

const SETTLED = ["declined", "failed"];
const GRANTED = ["approved", "downloading", "available"];

const wider = (request: DemoRequest, seasons: number[] | undefined): DemoRequest =>
  seasons
    ? { ...request, seasons: [...new Set([...(request.seasons ?? []), ...seasons])].sort((one, other) => one - other) }
    : { ...request, seasons: undefined, allSeasons: true };

/** Somebody asks for a title that has been asked for before: they join it, or want more of it. */
export const askAgain = (request: DemoRequest, { user, isAdmin, seasons }: Asking): DemoRequest => {
  const { state, seasons: before } = request;
  // No stored seasons means a film or a whole show, which can't grow. With `[2]` stored, `[3, 1]`
  // widens it, `[2]` doesn't, and naming no seasons widens it to the whole show.
  const widens = before !== undefined && (!seasons || seasons.some((season) => !before.includes(season)));
  const joins = !isMine(request, user.id);
  if (!joins && !widens && !SETTLED.includes(state)) throw new Error("You've already asked for this.");

  const at = new Date().toISOString();
  const askers = joins ? [...request.askers, { ...user, at }] : request.askers;
  const next = { ...(widens ? wider(request, seasons) : request), askers, updatedAt: at };
  const isNewAsk = widens && GRANTED.includes(state);
  // An administrator's ask approves what still waits, but joining a granted request without
  // widening it leaves its course and timer alone.
  if (isAdmin) return isNewAsk || !GRANTED.includes(state) ? approved(next) : next;
  // More seasons than an administrator has agreed to.
  return isNewAsk ? { ...next, state: "requested", progress: null, nextStepAt: undefined } : next;
};
