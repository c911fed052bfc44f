// @vitest-environment node
import { afterEach, beforeEach, expect, test } from "vitest";
import { createSampleServer, type SampleServer } from "./createSampleServer";
import { idOf, toTicks } from "./formats";
import { connect } from "./testing/connect";

let server: SampleServer;
// Each test gets a server of its own, because places, marks and saved documents would otherwise
// carry over to the next.
beforeEach(async () => {
  server = await createSampleServer();
});
afterEach(() => server.close());

/**
 * Ten minutes, in the ticks that the server counts in.
 */
const PLACE = toTicks(600);

test("a converted film that stopped keeps its old place for a while, another one's doesn't", async () => {
  const { call, read } = await connect(server, "Cleo");
  // Returns the place twice: as read soon after the stop was reported, and again once that report
  // was answered.
  const play = async (word: string, PlayMethod: string) => {
    const ItemId = idOf(word);
    await call("/Sessions/Playing", { body: { ItemId, PlayMethod } });
    const stopped = call("/Sessions/Playing/Stopped", { body: { ItemId, PositionTicks: PLACE } });
    // Waits for the answer, but for 700 ms at most. A film played directly is done by then, while
    // a converted one still has its report pending and shows the old place.
    await Promise.race([stopped, new Promise((resolve) => setTimeout(resolve, 700))]);
    const { PlaybackPositionTicks } = await read(`/UserItems/${ItemId}/UserData`);
    // The second reading must wait for the report, or it could show the old place too.
    await stopped;
    return [PlaybackPositionTicks, (await read(`/UserItems/${ItemId}/UserData`)).PlaybackPositionTicks];
  };
  expect(await play("northlight", "DirectPlay")).toEqual([PLACE, PLACE]);
  expect(await play("glasscity", "Transcode")).toEqual([0, PLACE]);
});

test("each version of a film keeps its own place, until the film is marked or one is seen to its end", async () => {
  const { call, read } = await connect(server, "Cleo");
  const ItemId = idOf("northlight");
  const [first, second] = (await read(`/Items/${ItemId}`)).MediaSources;
  // The first version shares its id with the film, so progress on the film's id belongs to that
  // version.
  expect(first.Id).toBe(ItemId);
  const reach = (MediaSourceId: string, PositionTicks: number) =>
    call("/Sessions/Playing/Progress", { body: { ItemId, MediaSourceId, PositionTicks } });
  await reach(second.Id, PLACE);
  const places = async () => {
    const data = [first, second].map(({ Id }) => read(`/UserItems/${Id}/UserData`));
    return (await Promise.all(data)).map(({ PlaybackPositionTicks }) => PlaybackPositionTicks);
  };
  expect(await places()).toEqual([0, PLACE]);
  // The version that was begun is listed under its own id, yet with the film's name.
  expect((await read("/UserItems/Resume")).Items).toMatchObject([{ Id: second.Id, Name: "Northlight" }]);
  expect((await read(`/Items/${second.Id}`)).MediaSources).toHaveLength(
    (await read(`/Items/${ItemId}`)).MediaSources.length,
  );
  // Marking the film as played clears the places of both versions.
  await call(`/UserPlayedItems/${ItemId}`, { method: "POST" });
  expect(await places()).toEqual([0, 0]);

  await reach(second.Id, PLACE);
  // This place counts as the end of the film. Reaching it in the first version also clears the
  // place that the second one had.
  await reach(ItemId, toTicks(1190));
  expect(await places()).toEqual([0, 0]);
});

test("an episode by itself answers its former marks after its series was marked, and brings them back by playing", async () => {
  const { call, read } = await connect(server, "Cleo");
  const series = idOf("ashgrove");
  const list = `/Items?parentId=${series}&recursive=true&includeItemTypes=Episode&limit=1`;
  const [episode] = (await read(list)).Items;
  // The first value is the mark as the list tells it, the second as the episode tells it when
  // asked for alone.
  const played = async () => [
    (await read(list)).Items[0].UserData.Played,
    (await read(`/Items/${episode.Id}`)).UserData.Played,
  ];
  await call(`/UserPlayedItems/${series}`, { method: "POST" });
  // The series was marked, but the episode by itself still answers its former mark.
  expect(await played()).toEqual([true, false]);
  await call(`/UserPlayedItems/${episode.Id}`, { method: "POST" });
  expect(await played()).toEqual([true, true]);
  await call(`/UserPlayedItems/${series}`, { method: "DELETE" });
  // Unmarking the series reaches the list alone; the mark set on the episode itself remains.
  expect(await played()).toEqual([false, true]);
  // Playing makes both answers agree again, on the episode's own mark.
  await call("/Sessions/Playing", { body: { ItemId: episode.Id } });
  expect(await played()).toEqual([true, true]);
});

test("a document is empty while it is saved, and says that it isn't new", async () => {
  const { call, read } = await connect(server, "Ben");
  const address = "/DisplayPreferences/velmoria-next?client=velmoria-web";
  const save = (value: string) => call(address, { body: { CustomPrefs: { value } } });
  expect((await read(address)).CustomPrefs.tvhome).toBeNull();
  await save("1");
  const readWhileSaving = async () => {
    // Not awaited here, so that the read can fall into the moment of saving.
    const saving = save("2");
    const { CustomPrefs } = await read(address);
    await saving;
    return CustomPrefs;
  };
  // On a busy machine a read may come too early or too late.
  await expect.poll(readWhileSaving).not.toHaveProperty("value");
  expect((await read(address)).CustomPrefs.tvhome).toBe("");
  expect((await read(address)).CustomPrefs.value).toBe("2");
  // Either of the two saves may come first, so the statuses are sorted before they are compared.
  expect((await Promise.all([save("3"), save("4")])).map(({ status }) => status).sort()).toEqual([204, 500]);
});
