/*
 * Registers the routes that set and clear favourites and played marks, and those that read and
 * write a user's data of one item. Writing ends in changeMarks, which stores the change, describes
 * the result, pushes it to the user's devices and returns it as the reply. The returned userData
 * takes the same way without a request, for a user given by name.
 */
import type { FastifyRequest } from "fastify";
import { dateText, idOf, readId } from "../formats";
import { type LibraryItem, playable } from "../library/Library";
import { allVersions, findItem } from "../library/versionItems";
import type { Watched } from "../library/watchState";
import { bodyOf, viewerOf } from "../request/authorization";
import type { Server } from "../Server";
import { userNamed } from "../sessions/users";
import { changeMarks } from "./changeMarks";
import { itemOf } from "./itemOf";
import { marksAlone } from "./marksAlone";

/** Favourites, and what somebody has seen. */
export const addMarks = (server: Server) => {
  const { app, state } = server;

  type ItemRequest = FastifyRequest<{ Params: { itemId: string } }>;
  /** What is marked along with an item: the episodes of a series, the versions of a film. */
  const partsOf = (item: LibraryItem) =>
    playable(state.library, item).flatMap((part) => allVersions(state.library, part));
  // The change is a function that is called for each write, so that LastPlayedDate is the time of
  // the request and not that of the registration. With deep, the parts are changed as well;
  // favourites go without it, so a favourite series leaves its episodes as they are.
  const mark = (paths: readonly string[], method: "POST" | "DELETE", what: () => Partial<Watched>, deep: boolean) => {
    for (const url of paths)
      app.route({
        method,
        url,
        handler: async (request) => {
          const item = itemOf(state, (request as ItemRequest).params.itemId);
          const userId = viewerOf(request);
          // What lies below a folder goes through changePart, the versions of a single title
          // through change. Both are called detached from watchState, so neither may rely on this.
          const change = item.IsFolder ? state.watchState.changePart : state.watchState.change;
          for (const part of deep ? partsOf(item) : []) change(userId, part, what());
          // Comes after the parts, so that what is described and pushed is the state after all the
          // changes.
          return changeMarks(server, userId, item, what());
        },
      });
  };

  const favorites = ["/Users/:userId/FavoriteItems/:itemId", "/UserFavoriteItems/:itemId"];
  mark(favorites, "POST", () => ({ IsFavorite: true }), false);
  mark(favorites, "DELETE", () => ({ IsFavorite: false }), false);

  const played = ["/Users/:userId/PlayedItems/:itemId", "/UserPlayedItems/:itemId"];
  const seen = () => ({ Played: true, PlayCount: 1, PlaybackPositionTicks: 0, LastPlayedDate: dateText(Date.now()) });
  const unseen = { Played: false, PlayCount: 0, PlaybackPositionTicks: 0, LastPlayedDate: undefined };
  mark(played, "POST", seen, true);
  mark(played, "DELETE", () => unseen, true);

  app.get("/UserItems/:itemId/UserData", async (request: ItemRequest) =>
    marksAlone(state, viewerOf(request), itemOf(state, request.params.itemId)),
  );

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
    // Undefined values must go, or the last spread below would overwrite the present state with
    // them. A body with nothing but IsFavorite writes that flag together with Played and the
    // position as they were.
    const known = Object.fromEntries(Object.entries(given).filter(([, value]) => value !== undefined));
    const item = itemOf(state, request.params.itemId);
    // What isn't given is written back as it was.
    const { Played, PlaybackPositionTicks } = marksAlone(state, viewerOf(request), item);
    return changeMarks(server, viewerOf(request), item, { Played, PlaybackPositionTicks, ...known });
  });

  return {
    /** Sets what is known of a user and an item, named by its id or its word in the demo catalogue. */
    userData: ({ user, item, ...what }: { user: string; item: string } & Partial<Watched>) => {
      // Text that readId doesn't take for an id is turned into one by idOf. An unknown item throws
      // before anything is changed.
      const found = findItem(state.library, readId(item) ?? idOf(item));
      if (!found) throw new Error(`There is no item "${item}".`);
      changeMarks(server, userNamed(user).id, found, what);
    },
  };
};
