// @vitest-environment node
import { expect, test } from "vitest";
import { createSampleServer } from "../../server/createSampleServer";
import { connect } from "../../server/testing/connect";
import { createCapabilityCache } from "../jellyfin/capabilities/createCapabilityCache";
import { gatesFor } from "../jellyfin/capabilities/featureGates";
import { createJellyfinClient } from "../jellyfin/createJellyfinClient";
import type { Source } from "../source/contract/Source";
import { createTestContext } from "../source/testing/createTestContext";
import { createAnimeLists } from "./anime/createAnimeLists";
import { createLibraryApi } from "./library/createLibraryApi";
import { namedPictures } from "./testing/items";
import { createTitlesApi } from "./titles/createTitlesApi";

/**
 * Names keep the order of the list, so comparing them compares the sorting, too.
 */
const names = (titles: { name: string }[]) => titles.map(({ name }) => name);

/** What a user sees of a server in this scene. */
const browse = async (scene: string) => {
  // Each call starts a server of its own, so nothing one scene does can show in the other.
  const server = await createSampleServer({ scene });
  try {
    const { token, userId } = await connect(server, "Ada");
    const device = { appName: "Test", appVersion: "1", deviceName: "Desk", deviceId: "Ada" };
    const client = createJellyfinClient({ serverUrl: server.url, ...device });
    client.setAccessToken(token);
    const capabilities = createCapabilityCache();
    // The gates come from what this very server reports, and the context takes them when it is
    // created, so the capabilities have to be read before.
    const gates = gatesFor(await capabilities.refreshCapabilities(server.url));
    const { context } = createTestContext({ client, gates, session: { serverUrl: server.url, token, userId } });
    const pictures = () => namedPictures;
    const titles = createTitlesApi(context, { pictures });
    const library = createLibraryApi(context, {
      pictures,
      animeLists: createAnimeLists(context),
      // Asked for at each call from the cache that was filled above, not fixed when the API is
      // created.
      pluginVersion: () => capabilities.knownCapabilities(server.url)?.plugin?.version,
      refreshCapabilities: () => capabilities.refreshCapabilities(server.url),
    });
    // Can be set only now, as it is made of the methods of both APIs. The cast covers the
    // operations of a source that this test leaves out.
    context.source = { ...titles.api, ...library } as Source;

    const page = async (anime?: "only" | "exclude") =>
      names((await library.getLibraryPage("series", { sort: "az", start: 0, limit: 50, anime })).items);
    // The first series serves for the details and also gives the name to search for, so the scene
    // needs at least one series.
    const [first] = await library.getLibrary("series");
    const { name, seasons, nextEpisode } = await titles.completeTitle(first!.id);
    // Reduced to plain values that can be compared between two servers. Only the releases are
    // sorted, so their order may differ; that of the pages, episodes and resumed titles may not.
    return {
      all: await page(),
      anime: await page("only"),
      others: await page("exclude"),
      resume: (await library.getResume()).map(({ titleId, progress }) => [titleId, progress?.label]),
      series: { name, nextEpisode, seasons: seasons.map(({ number, episodes }) => [number, names(episodes)]) },
      found: names((await library.search(name)).titles),
      releases: (await library.getReleaseCalendar()).map(({ id, mine, anime }) => ({ id, mine, anime })).sort(byId),
    };
  } finally {
    // Closes the server also when a step above throws, or it would go on running behind the failed
    // test.
    await server.close();
  }
};

const byId = (a: { id: string }, b: { id: string }) => a.id.localeCompare(b.id);

test("a server shows the same library with the companion plugin and without", async () => {
  // Compares everything `browse` collects in one go, with the scene without the plugin as the
  // measure.
  const plain = await browse("plain");
  expect(await browse("plugin")).toEqual(plain);

  // Anime and the others have to add up to the whole library. As these are arrays and not sets, a
  // title in both lists fails just as one in neither does.
  expect([...plain.anime, ...plain.others].sort()).toEqual([...plain.all].sort());
  expect(plain.found).toContain(plain.series.name);
  // Two empty lists would be equal as well, so the comparison above says something only when there
  // is something to compare.
  for (const list of [plain.anime, plain.others, plain.resume, plain.series.seasons, plain.releases]) {
    expect(list.length).toBeGreaterThan(0);
  }
});
