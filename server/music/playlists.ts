/*
 * Creates, reads and changes playlists in memory. Each one is held twice, as a Playlist in a map
 * and as an item in the library, and keep writes both, so changes have to go through it. Routes
 * that read start with find, which hides other people's private playlists; routes that change
 * start with findOwn, which also asks for ownership. Song ids from a request pass through known
 * before they are added.
 */
import type { FastifyRequest } from "fastify";
import { createMemory } from "../createMemory";
import { randomId, readId } from "../formats";
import { itemOf } from "../items/itemOf";
import { createListReplies } from "../items/listReplies";
import { type Playlist, playlistItem, playlistsOf } from "../library/music";
import { toPage } from "../library/queryItems";
import { bodyOf, viewerOf } from "../request/authorization";
import { badRequest, Failure, notFound } from "../request/failures";
import type { Server } from "../Server";
import type { State } from "../state";

/**
 * The user is optional because only the Users route has one in its path.
 */
type PlaylistRequest = FastifyRequest<{ Params: { playlistId: string; userId?: string } }>;

/**
 * Begins with the scene's playlists; after that, keep changes this same map in place.
 */
const playlists = createMemory(
  ({ scene }) => new Map<string, Playlist>(playlistsOf(scene.library).map((playlist) => [playlist.id, playlist])),
);

/**
 * Takes the whole playlist, new or changed, and puts it in place of the one with its id. Nothing
 * is merged, so callers spread the old one first.
 */
const keep = (state: State, playlist: Playlist) => {
  const { library } = state;
  playlists(state).set(playlist.id, playlist);
  // The library and its map are copied rather than changed, so code that still holds the earlier
  // library sees it as it was. A playlist that was there before keeps its place in the order.
  state.library = { ...library, items: new Map(library.items).set(playlist.id, playlistItem(playlist)) };
};

export const addPlaylists = ({ app, state }: Server) => {
  const { show } = createListReplies(state);

  const find = ({ params, session }: PlaylistRequest) => {
    const { Id } = itemOf(state, params.playlistId);
    const playlist = playlists(state).get(Id);
    // Somebody else's private playlist gets the same answer as an item that is no playlist, so its
    // existence isn't given away.
    if (!playlist || (playlist.ownerId !== session!.user.id && !playlist.isPublic))
      throw new Failure(404, "Playlist not found");
    return playlist;
  };
  // As find runs first, a stranger gets 404 for a private playlist and 403 for a public one.
  const findOwn = (request: PlaylistRequest) => {
    const playlist = find(request);
    // Not even administrators change other people's.
    if (playlist.ownerId !== request.session!.user.id) throw new Failure(403);
    return playlist;
  };
  // Ids that can't be read or that the library lacks drop out silently. Order and repeats stay,
  // and the item's own Id is stored rather than the text that was sent.
  const known = (ids: readonly string[]) => ids.flatMap((id) => state.library.items.get(readId(id) ?? "")?.Id ?? []);

  app.post("/Playlists", async (request) => {
    const body = bodyOf(request);
    const name = body.text("Name");
    if (!name) throw badRequest("$", "The required property 'Name' is missing.");
    const id = randomId();
    const ownerId = request.session!.user.id;
    const isPublic = body.flag("IsPublic") ?? true;
    keep(state, { id, name, ownerId, isPublic, ids: known(body.list("Ids")) });
    return { Id: id };
  });

  app.get("/Playlists/:playlistId", async (request: PlaylistRequest) => {
    const { isPublic, ids } = find(request);
    return { OpenAccess: isPublic, Shares: [], ItemIds: ids };
  });

  app.post("/Playlists/:playlistId", async (request: PlaylistRequest, reply) => {
    const playlist = findOwn(request);
    const body = bodyOf(request);
    // What the body leaves out keeps its value. For the songs, has tells a missing list, which
    // changes nothing, from an empty one, which clears the playlist.
    keep(state, {
      ...playlist,
      name: body.text("Name") ?? playlist.name,
      isPublic: body.flag("IsPublic") ?? playlist.isPublic,
      ids: body.has("Ids") ? known(body.list("Ids")) : playlist.ids,
    });
    return reply.code(204).send();
  });

  app.get("/Playlists/:playlistId/Users/:userId", async (request: PlaylistRequest) => {
    const userId = viewerOf(request);
    // Only the owner is reported as able to edit. Others get 404 here even for a public playlist
    // they can see.
    if (find(request).ownerId !== userId) throw notFound();
    return { UserId: userId, CanEdit: true };
  });

  app.get("/Playlists/:playlistId/Items", async (request: PlaylistRequest) => {
    // Ids without an item in the library are left out before paging, so the total counts only what
    // can be shown.
    const { ids } = find(request);
    const { items, total, start } = toPage(
      ids.flatMap((id) => state.library.items.get(id) ?? []),
      request.fields,
    );
    // An entry has no id but its song's, so that copies can't be told apart.
    const Items = show(request, items).map((item) => ({ ...item, PlaylistItemId: item.Id }));
    return { Items, TotalRecordCount: total, StartIndex: start };
  });

  app.post("/Playlists/:playlistId/Items", async (request: PlaylistRequest, reply) => {
    const playlist = findOwn(request);
    // New songs go to the end, and one that is there already is added again.
    keep(state, { ...playlist, ids: [...playlist.ids, ...known(request.fields.list("ids"))] });
    return reply.code(204).send();
  });

  app.delete("/Playlists/:playlistId/Items", async (request: PlaylistRequest, reply) => {
    const playlist = findOwn(request);
    const removed = request.fields.list("entryIds").map(readId);
    // Each copy of a song goes at once: taking A out of A, B, A leaves B.
    keep(state, { ...playlist, ids: playlist.ids.filter((id) => !removed.includes(id)) });
    return reply.code(204).send();
  });
};
