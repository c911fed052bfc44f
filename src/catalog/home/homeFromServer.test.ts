// @vitest-environment node
import { expect, test } from "vitest";
import { createSampleServer } from "../../../server/createSampleServer";
import { connect } from "../../../server/testing/connect";
import { createCapabilityCache } from "../../jellyfin/capabilities/createCapabilityCache";
import { gatesFor } from "../../jellyfin/capabilities/featureGates";
import { createJellyfinClient } from "../../jellyfin/createJellyfinClient";
import { createTestContext } from "../../source/testing/createTestContext";
import { createTestSource } from "../../source/testing/createTestSource";
import { createAnimeLists } from "../anime/createAnimeLists";
import { createSettingsApi } from "../preferences/createSettingsApi";
import { namedPictures } from "../testing/items";
import { createHomeApi } from "./createHomeApi";

/** Opens the home page of a server in this scene. */
const openHome = async (scene: string) => {
  // Each opening gets a server of its own, so request counts don't mix.
  const server = await createSampleServer({ scene });
  try {
    const { token, userId } = await connect(server, "Ada");
    const device = { appName: "Test", appVersion: "1", deviceName: "Desk", deviceId: "Ada" };
    const client = createJellyfinClient({ serverUrl: server.url, ...device });
    client.setAccessToken(token);
    const gates = gatesFor(await createCapabilityCache().refreshCapabilities(server.url));
    const { context } = createTestContext({ client, gates, session: { serverUrl: server.url, token, userId } });
    const settings = createSettingsApi(context);
    // The home page reads its settings through the context's source, so this has to be in place
    // before getHome runs.
    context.source = createTestSource(settings.api).source;
    const { getHome } = createHomeApi(context, {
      pictures: () => namedPictures,
      capabilitiesReady: async () => {},
      loadAppPrefs: settings.loadAppPrefs,
      animeLists: createAnimeLists(context),
    });

    // Counted from here, so that signing in and asking for capabilities stay out of the result.
    const before = server.requests().length;
    const { heroIds, rows } = await getHome();
    const titleIds = [...heroIds, ...rows.flatMap(({ items }) => items.map(({ titleId }) => titleId))];
    // The page names its titles only by id, so each of them must already be known to the context.
    expect(titleIds.filter((id) => !context.titles.has(id))).toEqual([]);
    return { heroes: heroIds.length, rowIds: rows.map(({ id }) => id), requests: server.requests().length - before };
  } finally {
    await server.close();
  }
};

const ownRows = ["continue", "nextup", "mylist", "because"];
const catalogueRows = ["trending", "top10movies", "top10shows", "latestmovies", "latestshows"];
const topRows = ["topratedmovies", "topratedshows"];

test("20,000 films take no more requests than a few", async () => {
  const few = await openHome("plain");
  // Six is the most that the top of the page takes.
  expect(few).toMatchObject({ heroes: 6, rowIds: [...ownRows, ...catalogueRows, ...topRows] });
  // Compares the number of requests as well, along with heroes and rows.
  expect(await openHome("plain,large")).toEqual(few);
});

test("with the companion plugin there are more rows, from fewer requests", async () => {
  const { rowIds, requests } = await openHome("plugin");
  // A platform row has no items from the library to fall back on, so it shows only when the plugin
  // has found some.
  expect(rowIds).toEqual([...ownRows, ...catalogueRows, "latestnetflix", ...topRows]);
  // Lists that come with the plugin's home answer aren't asked for one by one.
  expect(requests).toBeLessThan(7);
});
