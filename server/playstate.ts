/*
 * Keeps what each user has played and marked, and tells clients about it. Players report start,
 * progress and stop, while other routes set favourites, played marks or single values directly.
 * These go through change, which writes to the watch state, reads the full data back and pushes it
 * to the user. What is running right now is held apart from that, in the session's playing entry,
 * which a stop clears.
 */
import type { UserItemDataDto } from "@jellyfin/sdk/lib/generated-client/models";
import type { FastifyRequest } from "fastify";
import { bodyOf, viewerOf } from "./authorization";
import type { Fields } from "./fields";
import { dateText, idOf, readId, toSeconds } from "./formats";
import { itemOf } from "./itemOf";
import { type LibraryItem, playable } from "./library/Library";
import { findSource } from "./library/mediaSources";
import type { Watched } from "./library/watchState";
import type { Server } from "./Server";
import { userNamed } from "./users";

/**
 * Anything shorter counts as seen from 5 % on: 60 seconds into a song of 200 is 30 %, so it is
 * marked as played and keeps no position.
 */
const SHORTEST_RESUMABLE_SECONDS = 300;

/** Where somebody got to: the first 5 % don't count yet, and after 90 % a film counts as seen. */
const positionReached = (position: number, runTime: number): Partial<Watched> => {
  // Both are in ticks, so the unit cancels out. The run time must not be 0, which reach makes sure
  // of.
  const part = position / runTime;
  // Played is left out rather than set to false, so beginning a film again doesn't report it as
  // unseen.
  if (part < 0.05) return { PlaybackPositionTicks: 0 };
  const seen = part > 0.9 || toSeconds(runTime) < SHORTEST_RESUMABLE_SECONDS;
  // Of a film of 120 minutes, 30 minutes are 25 % and are kept as the position; 110 minutes are
  // about 92 %, so it is seen and the position returns to 0.
  return seen ? { PlaybackPositionTicks: 0, Played: true } : { PlaybackPositionTicks: position };
};

export const addPlaystate = ({ app, state, push }: Server) => {
  // The order matters: the data is described after it was written, so that the push and the answer
  // both carry the new state.
  const change = (userId: string, item: LibraryItem, what: Partial<Watched>): UserItemDataDto => {
    state.watchState.change(userId, item, what);
    const changed = state.watchState.describe(userId, item);
    push.userData(userId, changed);
    return changed;
  };

  // Shared by the three player reports. They answer without a body, so the new data reaches
  // clients through the push in change.
  const report = (path: string, apply: (request: FastifyRequest, item: LibraryItem, body: Fields) => void) =>
    app.post(path, async (request, reply) => {
      const body = bodyOf(request);
      apply(request, itemOf(state, body.text("ItemId") ?? ""), body);
      return reply.code(204).send();
    });

  const follow = ({ session }: FastifyRequest, item: LibraryItem, body: Fields) => {
    // Replaced as a whole by each report: a position or pause that is left out becomes 0 or false
    // instead of keeping its last value.
    session!.playing = {
      itemId: item.Id,
      positionTicks: body.number("PositionTicks") ?? 0,
      isPaused: body.flag("IsPaused") ?? false,
      volume: body.number("VolumeLevel"),
    };
  };

  const reach = (request: FastifyRequest, item: LibraryItem, position: number | undefined) => {
    // A position of 0 passes and is recorded; only a missing one is ignored. Without a run time
    // there is no share to work out.
    if (position === undefined || !item.RunTimeTicks) return;
    const LastPlayedDate = dateText(Date.now());
    change(request.session!.user.id, item, { ...positionReached(position, item.RunTimeTicks), LastPlayedDate });
  };

  report("/Sessions/Playing", (request, item, body) => {
    const { id } = request.session!.user;
    follow(request, item, body);
    // Counted at the start, so a film that is soon given up counts as a play too.
    const PlayCount = state.watchState.get(id, item).PlayCount + 1;
    change(id, item, { PlayCount, LastPlayedDate: dateText(Date.now()) });
  });

  // Progress alone can mark a film as seen once it passes 90 %, even if no stop is reported.
  report("/Sessions/Playing/Progress", (request, item, body) => {
    follow(request, item, body);
    reach(request, item, body.number("PositionTicks"));
  });

  report("/Sessions/Playing/Stopped", (request, item, body) => {
    // Cleared for failed playback too, which otherwise leaves the watch state alone.
    request.session!.playing = undefined;
    // A film that stopped nowhere in particular was seen to its end.
    if (body.flag("Failed") !== true)
      reach(request, item, body.number("PositionTicks") ?? item.RunTimeTicks ?? undefined);
  });

  app.post("/Sessions/Playing/Ping", async (_request, reply) => reply.code(204).send());

  type ItemRequest = FastifyRequest<{ Params: { itemId: string } }>;
  // Registers the same handler under each path. The values come from a function so that a date in
  // them is taken at each request and not once at setup.
  const mark = (paths: readonly string[], method: "POST" | "DELETE", what: () => Partial<Watched>, deep: boolean) => {
    for (const url of paths)
      app.route({
        method,
        url,
        handler: async (request) => {
          const item = itemOf(state, (request as ItemRequest).params.itemId);
          const userId = viewerOf(request);
          // The parts are written without a push; only the item that was asked for is pushed, by
          // the change that follows.
          for (const part of deep ? playable(state.library, item) : []) state.watchState.change(userId, part, what());
          return change(userId, item, what());
        },
      });
  };

  const favorites = ["/Users/:userId/FavoriteItems/:itemId", "/UserFavoriteItems/:itemId"];
  mark(favorites, "POST", () => ({ IsFavorite: true }), false);
  // Not deep: the mark stays on the item itself, whereas played marks reach its playable parts as
  // well.
  mark(favorites, "DELETE", () => ({ IsFavorite: false }), false);

  const played = ["/Users/:userId/PlayedItems/:itemId", "/UserPlayedItems/:itemId"];
  // Sets the count to 1 instead of raising it, so marking twice gives the same count.
  const seen = () => ({ Played: true, PlayCount: 1, PlaybackPositionTicks: 0, LastPlayedDate: dateText(Date.now()) });
  const unseen = { Played: false, PlayCount: 0, PlaybackPositionTicks: 0, LastPlayedDate: undefined };
  mark(played, "POST", seen, true);
  mark(played, "DELETE", () => unseen, true);

  app.get("/UserItems/:itemId/UserData", async (request: ItemRequest) => {
    const { itemId } = request.params;
    // An id that belongs to a further version of some item gets an empty answer. An item's own id
    // is kept out of the search, so it still gets its data.
    const isOtherVersion = [...state.library.items.values()].some(
      (item) => item.Id !== itemId && item.versions.length > 1 && findSource(item, itemId),
    );
    return isOtherVersion ? {} : state.watchState.describe(viewerOf(request), itemOf(state, itemId));
  });

  app.post("/UserItems/:itemId/UserData", async (request: ItemRequest) => {
    const body = bodyOf(request);
    const date = body.date("LastPlayedDate");
    const given: Partial<Watched> = {
      PlaybackPositionTicks: body.number("PlaybackPositionTicks"),
      PlayCount: body.number("PlayCount"),
      Played: body.flag("Played"),
      IsFavorite: body.flag("IsFavorite"),
      LastPlayedDate: date === undefined ? undefined : dateText(date),
    };
    // Passes on only what was sent, so that a body with nothing but IsFavorite doesn't hand over
    // undefined for the other values.
    const known = Object.fromEntries(Object.entries(given).filter(([, value]) => value !== undefined));
    return change(viewerOf(request), itemOf(state, request.params.itemId), known);
  });

  // For callers in code instead of over HTTP. It goes through change as well, so clients hear of
  // it.
  return {
    /** Sets what is known of a user and an item, named by its id or its word in the demo catalogue. */
    userData: ({ user, item, ...what }: { user: string; item: string } & Partial<Watched>) => {
      // Read as an id first; only a text that can't be read as one is taken for a word.
      const found = state.library.items.get(readId(item) ?? idOf(item));
      if (!found) throw new Error(`There is no item "${item}".`);
      change(userNamed(user).id, found, what);
    },
  };
};
