/*
 * Registers the routes that list items, look them up and search them. The paged lists get their
 * items from queryItems or from a personal list cut by toPage, and hand them to reply, which
 * shapes them for the viewer; Latest and Ancestors use show and answer with a bare array. Where a
 * route fixes part of a query, it reads the raw query again through readFields, with its own
 * values laid over it.
 */
import type { FastifyRequest } from "fastify";
import { idOf, readId } from "../formats";
import { toReply } from "../library/itemReply";
import { type LibraryItem, NO_ITEMS } from "../library/Library";
import { libraryItem } from "../library/libraryItem";
import { nextUp, resumable, similarTo } from "../library/personalLists";
import { queryItems, toPage } from "../library/queryItems";
import { searchHints } from "../library/searchHints";
import { viewerOf } from "../request/authorization";
import { readFields } from "../request/fields";
import type { Server } from "../Server";
import { itemOf } from "./itemOf";
import { createListReplies } from "./listReplies";
import { marksAlone } from "./marksAlone";

export const addItems = ({ app, state }: Server) => {
  type ItemRequest = FastifyRequest<{ Params: { itemId: string } }>;
  const { watchedBy, show, reply } = createListReplies(state);
  // One handler serves the path with a user in it and the path without, so handlers ask viewerOf
  // for the user instead of reading the path's parameters.
  const both = (old: string, current: string, answer: (request: FastifyRequest) => unknown) => {
    for (const path of [old, current]) app.get(path, async (request) => answer(request));
  };

  both("/Users/:userId/Views", "/UserViews", (request) =>
    reply(request, toPage(state.library.children.get(idOf("root")) ?? NO_ITEMS, request.fields)),
  );

  both("/Users/:userId/Items", "/Items", (request) =>
    reply(request, queryItems(state.library, request.fields, watchedBy(viewerOf(request)))),
  );

  both("/Users/:userId/Items/Resume", "/UserItems/Resume", (request) => {
    const userId = viewerOf(request);
    const kinds = request.fields.list("mediaTypes");
    // An item without a MediaType counts as Video: mediaTypes=Video keeps it and mediaTypes=Audio
    // drops it. An empty list keeps everything.
    const begun = state.watchState
      .begun(userId)
      .filter(({ MediaType }) => !kinds.length || kinds.includes(MediaType ?? "Video"));
    return reply(request, toPage(resumable(begun, watchedBy(userId)), request.fields));
  });

  both("/Users/:userId/Items/Latest", "/Items/Latest", (request) => {
    const newest = {
      sortBy: "DateCreated",
      sortOrder: "Descending",
      includeItemTypes: "Movie,Series",
      recursive: "true",
    };
    // The order of the spreads decides. The limit of 20 comes first, so a query's own limit
    // replaces it; newest comes last, so the sorting and the types stay fixed whatever was sent.
    const fields = readFields({ limit: 20, ...(request.query as object), ...newest });
    return show(request, queryItems(state.library, fields, watchedBy(viewerOf(request))).items);
  });

  both("/Users/:userId/Items/:itemId", "/Items/:itemId", (request) => {
    const item = itemOf(state, (request as ItemRequest).params.itemId);
    const userId = viewerOf(request);
    // Unlike the lists, a single item comes with all fields and images, whatever the request asks
    // for.
    return toReply(item, { fields: "all", images: true, userData: marksAlone(state, userId, item) });
  });

  // The root is made on the spot instead of being looked up. Fastify prefers a fixed segment to a
  // parameter, so Root isn't taken for an itemId, in whatever order the routes are registered.
  app.get("/Items/Root", async () =>
    toReply(libraryItem({ Id: idOf("root"), Type: "UserRootFolder", IsFolder: true, Name: "Media Folders" }), {
      fields: "all",
      images: true,
    }),
  );

  app.get("/Shows/NextUp", async (request) => {
    const series = readId(request.fields.text("seriesId") ?? "");
    const again = request.fields.flag("enableRewatching");
    return reply(request, toPage(nextUp(state.library, watchedBy(viewerOf(request)), series, again), request.fields));
  });

  app.get("/Items/Suggestions", async (request) => {
    const { fields } = request;
    // This route calls its filters type and mediaType; here they get the names that item queries
    // use.
    const wanted = { includeItemTypes: fields.list("type"), mediaTypes: fields.list("mediaType"), sortBy: "Random" };
    const query = readFields({ ...(request.query as object), ...wanted, recursive: "true" });
    return reply(request, queryItems(state.library, query, watchedBy(viewerOf(request))));
  });

  app.get("/Items/:itemId/Ancestors", async (request: ItemRequest) => {
    const ancestors: LibraryItem[] = [];
    const above = ({ ParentId }: LibraryItem) => state.library.items.get(ParentId ?? "");
    // Climbs from the parent upwards, nearest first and without the item itself, and ends at the
    // first parent that the library doesn't hold.
    for (let item = above(itemOf(state, request.params.itemId)); item; item = above(item)) ancestors.push(item);
    return show(request, ancestors);
  });

  app.get("/Items/:itemId/Similar", async (request: ItemRequest) =>
    reply(request, toPage(similarTo(state.library, itemOf(state, request.params.itemId)), request.fields)),
  );

  app.get("/Persons", async (request) => {
    const kinds = request.fields.list("personTypes");
    const credits = [...state.library.items.values()].flatMap(({ People }) => People ?? []);
    // Its database knows the capitals of A to Z alone, and compares those.
    const isFound = (name: string) => !request.fields.text("searchTerm") || /^[ -~]*$/.test(name);
    // People are found through the credits of all items, so somebody credited in three films is in
    // this list three times. Without personTypes, credits of each type count.
    const ids = credits
      .filter(({ Type, Name }) => (!kinds.length || kinds.includes(Type!)) && isFound(Name ?? ""))
      .map(({ Id }) => Id);
    const people = readFields({ ...(request.query as object), ids, sortBy: "SortName" });
    return reply(request, queryItems(state.library, people, watchedBy(viewerOf(request))));
  });

  app.get("/Search/Hints", async ({ fields }) => searchHints(state.library, fields));
};
