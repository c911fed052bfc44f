/*
 * Runs the reads of a test client against made-up replies and checks the requests that were sent
 * as well as the lists that come back. Most tests compare whole request lines or single query
 * values, so the order and the presence of parameters count. The test of libraries also depends on
 * the order of its calls, because one read leaves behind what a later one uses.
 */
import { expect, test } from "vitest";
import { testClient } from "../testing/testClient";
import { readAllPages } from "./readAllPages";

test("a list is read to its end, also where the server counts far too many", async () => {
  const ids = Array.from({ length: 25 }, (_, index) => `${index}`);
  const asked: number[] = [];
  // The count promises over 200 million pages of ten, but the page at 30 is empty and lowers the
  // end. Readers already under way may still ask for a few places beyond it, so the number of
  // requests has a bound instead of an exact value.
  const read = await readAllPages(10, async (start) => {
    asked.push(start);
    return { Items: ids.slice(start, start + 10).map((Id) => ({ Id })), TotalRecordCount: 2 ** 31 };
  });
  expect(read.map(({ Id }) => Id)).toEqual(ids);
  expect(asked.length).toBeLessThan(10);
});

test("a question for items sends what was asked, in order, and nothing else", async () => {
  const { client, lines } = testClient();
  await client.getItems({ userId: "u" });
  // The empty parentId is left out, while 0 and false are sent as values. The order in the address
  // is that of the field list in itemsRequest, not the order written here.
  await client.getItems({
    userId: "u",
    itemScope: "global",
    startIndex: 0,
    parentId: "",
    isFavorite: false,
    genres: "Science Fiction|Drama",
  });
  expect(lines()).toEqual([
    "GET /Users/u/Items?Recursive=true&Limit=50&Fields=Overview&CollapseBoxSetItems=false",
    "GET /Items?Recursive=true&Limit=50&Fields=Overview&CollapseBoxSetItems=false&Genres=Science+Fiction%7CDrama&IsFavorite=false&StartIndex=0&UserId=u",
  ]);
});

// Series and Episode both belong to "tvshows" and count as one kind, Movie and Series are two, and
// BoxSet has none. Only one fitting view of the type CollectionFolder is named.
test.each([
  ["Movie", "movies"], // the only library of films
  ["Series,Episode", "shows"],
  ["Movie,Series", null],
  ["Audio", null], // there are two
  ["Book", null], // what is shown as one library may be several
  ["BoxSet", null],
])("%s may lie in one library alone, which is named then: %s", async (includeItemTypes, library) => {
  const views = [
    { Id: "movies", CollectionType: "movies", Type: "CollectionFolder" },
    { Id: "shows", CollectionType: "tvshows", Type: "CollectionFolder" },
    { Id: "music", CollectionType: "music", Type: "CollectionFolder" },
    { Id: "more music", CollectionType: "music", Type: "CollectionFolder" },
    { Id: "books", CollectionType: "books", Type: "UserView" },
    { Id: "lists", CollectionType: "playlists", Type: "UserView" },
  ];
  // The client writes to this very map, so the test can take its knowledge away again by clearing
  // it.
  const known = new Map();
  const reply = ({ url }: { url: string }) => ({ Items: url.includes("/Views") ? views : [] });
  const { client, sent } = testClient(reply, { views: known });
  const named = () => new URL(sent.at(-1)!.url).searchParams.get("ParentId");
  // Has to come before the first question for items: it fills the map that the library is looked
  // up in.
  await client.getViews("u");
  await client.getItems({ userId: "u", includeItemTypes });
  expect(named()).toBe(library);
  // A parent that the caller names goes before the library that would be worked out.
  await client.getItems({ userId: "u", includeItemTypes, parentId: "season" });
  expect(named()).toBe("season");
  known.clear();
  await client.getItems({ userId: "u", includeItemTypes });
  expect(named()).toBeNull();
});

test("favourites are favourites whatever else was asked", async () => {
  const { client, lines } = testClient();
  // Both options contradict the method on purpose: its own filter and flag have to win, while the
  // limit is kept.
  await client.getFavoriteItems("u", { limit: 120, isFavorite: false, filters: "IsPlayed" });
  expect(lines()).toEqual([
    "GET /Users/u/Items?Recursive=true&Limit=120&Fields=Overview&CollapseBoxSetItems=false&Filters=IsFavorite&IsFavorite=true&EnableUserData=true",
  ]);
});

test("next episodes: limits, a series, and either form of reply", async () => {
  const episode = { Id: "e" };
  // The question about a series is answered with a bare list, the other with a page.
  const { client, sent } = testClient(({ url }) => (url.includes("SeriesId") ? [episode] : { Items: [episode] }));
  expect(await client.getNextUp("u", { limit: 80 })).toEqual([episode]);
  expect(await client.getNextUp("u", { limit: 0, seriesId: "s" })).toEqual([episode]);
  const [all, series] = sent.map(({ url }) => new URL(url).searchParams);
  // 80 is cut to 50, and 0 is raised to 1.
  expect(all?.get("Limit")).toBe("50");
  expect([series?.get("Limit"), series?.get("SeriesId"), series?.get("ParentId")]).toEqual(["1", "s", "s"]);
});

test("similar items leave out the item itself, and a failure leaves none", async () => {
  // The id "broken" becomes part of the path, which is how the reply picks out the question that
  // has to fail.
  const { client } = testClient(({ url }) =>
    url.includes("/broken/") ? new Response("", { status: 500 }) : { Items: [{ Id: "a" }, { Id: "b" }] },
  );
  expect(await client.getSimilarItems("u", "a")).toEqual([{ Id: "b" }]);
  expect(await client.getSimilarItems("u", "broken")).toEqual([]);
});

test("nulls and items that are named twice cost no list", async () => {
  // toEqual overlooks keys that are undefined but not those that are null, so the nulls have to be
  // gone from the items. The total stays 4 although two items remain.
  const untidy = {
    Items: [{ Id: "a", Genres: null, UserData: { Played: null } }, null, { Id: "b" }, { Id: "a" }],
    TotalRecordCount: 4,
  };
  const { client } = testClient(() => untidy);
  const tidy = [{ Id: "a", UserData: {} }, { Id: "b" }];
  expect(await client.getItems({ userId: "u" })).toEqual({ Items: tidy, TotalRecordCount: 4 });
  expect(await client.getNextUp("u")).toEqual(tidy);
  expect((await client.getPluginLibrary({ type: "movie", sort: "az", start: 0, limit: 9 })).Items).toEqual(tidy);
});
