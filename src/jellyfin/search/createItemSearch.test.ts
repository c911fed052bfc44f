/*
 * Runs the client's item searches against a stubbed fetch, where each test decides by URL what the
 * server replies. The assertions look at two sides: the items that come back, and the requests
 * recorded in `sent` or `lines()`, since much of the search is about not asking twice. Routes that
 * run side by side get different replies from one answer function, so each function must tell hint
 * requests from item requests.
 */
import { expect, test } from "vitest";
import { testClient } from "../testing/testClient";

/**
 * Has neither a limit nor item types, so the defaults of each route apply and no find is dropped
 * for its type.
 */
const query = { searchTerm: "alien", userId: "u" };

// The 120 ids go out in slices of 50, 50 and 20. Each page is answered backwards, so the expected
// order can come only from the hints, not from the replies.
test("hints are filled in 50 at a time, and keep their order", async () => {
  const hints = Array.from({ length: 120 }, (_, index) => ({ ItemId: `i${index}`, Type: "Movie" }));
  const { client, sent } = testClient(({ url }) => {
    if (url.includes("/Search/Hints")) return { SearchHints: hints };
    const ids = new URL(url).searchParams.get("Ids")?.split(",") ?? [];
    return { Items: ids.reverse().map((Id) => ({ Id, Type: "Movie", Name: `Film ${Id}` })) };
  });
  const found = await client.searchWithHints(query);
  expect(found.Items.map((item) => item.Id)).toEqual(hints.map((hint) => hint.ItemId));
  // The first request is the one for hints, so it is skipped. Each limit equals the length of its
  // slice; with the default of 25, half of a full slice would be missing.
  expect(sent.slice(1).map(({ url }) => new URL(url).searchParams.get("Limit"))).toEqual(["50", "50", "20"]);
});

// The direct search returns "a", so of the hints "a" and "b" only "b" is looked up. The ampersand
// in `Ids=b&` proves that no second id follows it.
test("what the direct search finds isn't read again for its hint", async () => {
  const { client, lines } = testClient(({ url }) => {
    if (url.includes("/Search/Hints")) return { SearchHints: [{ ItemId: "a" }, { ItemId: "b" }] };
    return { Items: [{ Id: url.includes("Ids=b") ? "b" : "a", Name: url.includes("Ids=b") ? "Aliens" : "Alien" }] };
  });
  expect((await client.search(query)).Items.map(({ Name }) => Name)).toEqual(["Alien", "Aliens"]);
  expect(lines().filter((line) => line.includes("Ids="))).toEqual([expect.stringContaining("Ids=b&")]);
});

// Of the three hints, "Bjork the Painter" drops out before any lookup because its name is plain
// ASCII. The other two are looked up by `PersonIds`, and only `hint0` gets a film back, so
// "Björnson, who writes" drops out as well. The listed person stays in front.
test("people with accents in their names, whom the list of people misses, come from hints", async () => {
  const { client } = testClient(({ url }) => {
    const hinted = ["Björk", "Bjork the Painter", "Björnson, who writes"];
    if (url.includes("/Search/Hints")) {
      return { SearchHints: hinted.map((Name, place) => ({ ItemId: `hint${place}`, Name, Type: "Person" })) };
    }
    if (url.includes("PersonIds")) return { Items: url.includes("hint0") ? [{ Id: "film" }] : [] };
    return { Items: [{ Id: "1", Name: "Bjorklund" }] };
  });
  expect((await client.searchPeople(query)).Items.map(({ Name }) => Name)).toEqual(["Bjorklund", "Björk"]);
});

// When hints fail, the hint route falls back to the direct search already under way, so "a"
// arrives by both routes and is merged into one item. Once both fail, the error of the direct
// search is thrown.
test("one failing route leaves the finds of the other, and two are a failure", async () => {
  let isDown = false;
  const { client } = testClient(({ url }) =>
    isDown || url.includes("/Search/Hints")
      ? new Response("", { status: 500 })
      : { Items: [{ Id: "a", Name: "Alien" }] },
  );
  expect(await client.search(query)).toEqual({ Items: [{ Id: "a", Name: "Alien" }], TotalRecordCount: 1 });
  isDown = true;
  await expect(client.search(query)).rejects.toMatchObject({ status: 500 });
});

// The server never answers here, so only the abort can end the search. The caller must get the
// `AbortError` itself, and the two requests sent at the start must remain the only ones.
test("a search that was given up sends nothing more, and isn't taken for a slow server", async () => {
  const given = new AbortController();
  const { client, lines } = testClient(() => new Promise(() => {}));
  const search = client.search({ ...query, signal: given.signal });
  given.abort();
  await expect(search).rejects.toMatchObject({ name: "AbortError" });
  expect(lines().map((line) => line.split("?")[0])).toEqual(["GET /Users/u/Items", "GET /Search/Hints"]);
});

// The null page has to be skipped. The year 1986 shows that "hinted" was taken from its page, as
// its hint has no year. The hint for "direct" has no page and becomes an untitled item, which is
// dropped because its id was already seen.
test("the plugin's finds come first, then those of its hints", async () => {
  const { client, lines } = testClient(() => ({
    items: { Items: [{ Id: "direct", Name: "Alien", Type: "Movie" }] },
    hints: { SearchHints: [{ Id: "hinted", Name: "Aliens", Type: "Movie" }, { Id: "direct" }] },
    hintItems: [null, { Items: [{ Id: "hinted", Name: "Aliens", Type: "Movie", ProductionYear: 1986 }] }],
  }));
  const found = await client.searchPlugin(query);
  expect(found.Items.map((item) => [item.Id, item.ProductionYear])).toEqual([
    ["direct", undefined],
    ["hinted", 1986],
  ]);
  expect(lines()).toEqual(["GET /Velmoria/Search?q=alien&limit=120"]);
});
