// @vitest-environment node
import sharp from "sharp";
import { afterEach, beforeEach, expect, test } from "vitest";
import { WebSocket } from "ws";
import { createSampleServer, type SampleServer } from "./createSampleServer";
import { idOf } from "./formats";
import { connect } from "./testing/connect";

let server: SampleServer;
// No port is given, so each server takes a free one, and what a test changes ends with its server.
beforeEach(async () => {
  server = await createSampleServer();
});
afterEach(() => server.close());

test("a token opens what its user may see, until it is revoked", async () => {
  const ben = await connect(server, "Ben");
  const ada = await connect(server, "Ada");
  expect((await ben.call(`/Users/${ben.userId}/Items`)).status).toBe(200);
  // Access goes one way here: Ben is refused Ada's items, while Ada may read his.
  expect((await ben.call(`/Users/${ada.userId}/Items`)).status).toBe(403);
  expect((await ada.call(`/Users/${ben.userId}/Items`)).status).toBe(200);

  await connect(server, "Ben"); // again on the same device
  // The second sign-in on the same device ends the first session, so the token held by `ben` no
  // longer works.
  expect((await ben.call("/Users/Me")).status).toBe(401);
  server.control.expire({ user: "Ada" });
  const refused = await ada.call("/Users/Me");
  // The body is read as text, not as JSON, because the refusal is expected to be empty.
  expect([refused.status, await refused.text()]).toEqual([401, ""]);
});

test("what a client gets wrong is answered as a real server does", async () => {
  const { call, userId } = await connect(server, "Ben");
  const login = { headers: { Authorization: 'MediaBrowser Client="a", Device="b", DeviceId="c", Version="1"' } };
  // All requests start while this array is built; the loop below only waits for them in turn. The
  // first sign-in names its device and fails on the password with 401, while the second sends an
  // empty Authorization header and should get 400.
  const answers = [
    [401, call("/Users/AuthenticateByName", { ...login, body: { Username: "Ben", Pw: "nope" } })],
    [400, call("/Users/AuthenticateByName", { headers: { Authorization: "" }, body: { Username: "Ben", Pw: "ben" } })],
    [404, call(`/Items/${idOf("nothing")}`)],
    [400, call("/Items/no-id")],
    [400, call("/Sessions/Playing", { body: "{" })],
    [404, call("/Nowhere")],
    [500, call(`/Users/${userId}/Items?sortBy=SortName&sortOrder=Ascending,Descending`)],
  ] as const;
  for (const [status, answer] of answers) expect((await answer).status).toBe(status);
});

test("a list comes in pages, sorted, with the fields that were asked for", async () => {
  const { read, userId } = await connect(server, "Ben");
  const list = `/Users/${userId}/Items?Recursive=true&IncludeItemTypes=Movie&SortBy=ProductionYear&SortOrder=Descending`;
  const all = await read(list);
  const page = await read(`${list}&StartIndex=2&Limit=3&Fields=Genres`);
  const names = (reply: { Items: { Name: string }[] }) => reply.Items.map(({ Name }) => Name);
  // Start 2 with limit 3 means the entries at 2, 3 and 4, hence `slice(2, 5)`. Comparing with the
  // full list avoids fixed titles, which would break when the library changes.
  expect(names(page)).toEqual(names(all).slice(2, 5));
  // The total counts the whole list, not the three entries on the page.
  expect(page.TotalRecordCount).toBe(all.Items.length);
  expect(page.Items[0].Genres).toBeDefined();
  expect(all.Items[0].Genres).toBeUndefined();
});

test("a picture comes at the width asked for, without a token, in a form that its reader takes", async () => {
  const address = `${server.url}/Items/${idOf("northlight")}/Images/Primary?maxWidth=240`;
  for (const [Accept, format] of [
    ["image/webp,*/*", "webp"],
    ["image/*", "jpeg"],
  ] as const) {
    const answer = await fetch(address, { headers: { Accept } });
    expect(answer.headers.get("Content-Type")).toBe(`image/${format}`);
    // Reads the size from the picture's own data, so a correct header alone wouldn't pass. Only
    // the width was asked for, and the height follows at 2 to 3.
    expect(await sharp(await answer.arrayBuffer()).metadata()).toMatchObject({ format, width: 240, height: 360 });
  }
});

test("a film is sent in ranges", async () => {
  const address = `${server.url}/Videos/${idOf("northlight")}/stream?static=true`;
  const ask = (Range: string) => fetch(address, { headers: { Range } });
  const part = await ask("bytes=4-7");
  // The header has the form `bytes 4-7/size`, so the part after the slash is the length of the
  // whole file.
  const size = Number(part.headers.get("Content-Range")?.split("/")[1]);
  expect([part.status, (await part.arrayBuffer()).byteLength]).toEqual([206, 4]);
  // A range without a start asks for the last ten bytes.
  expect((await (await ask("bytes=-10")).arrayBuffer()).byteLength).toBe(10);
  // Positions count from zero and the last byte is at `size - 1`, so a range starting at `size`
  // can't be met.
  expect((await ask(`bytes=${size}-`)).status).toBe(416);
}, 30_000);

test("a ticket opens the playlists and segments of its film, and nothing else", async () => {
  const { read } = await connect(server, "Ben");
  const path = `/Videos/${idOf("northlight")}/master.m3u8`;
  const ticket = await read("/Velmoria/MediaTicket", {
    body: { kind: "media", path, query: { SegmentContainer: "mp4" } },
  });
  // Takes the first line of a playlist that is neither empty nor a `#` tag and resolves it against
  // the playlist's own address, so relative entries work. The answer is cloned because a body can
  // be read only once.
  const follow = async (address: URL) => {
    const answer = await fetch(address);
    const entry = (await answer.clone().text()).split("\n").find((line) => line && !line.startsWith("#"));
    return { answer, next: new URL(entry!, address) };
  };
  // Goes from the master playlist to the main one and on to a segment. These are plain fetches
  // without a token header, so access rests on the address alone.
  const master = await follow(new URL(ticket.url, server.url));
  const main = await follow(master.next);
  const segment = await fetch(main.next);
  expect(segment.headers.get("Content-Type")).toBe("video/mp4");
  expect((await segment.arrayBuffer()).byteLength).toBeGreaterThan(1000);

  // Only the film's id is swapped and the ticket stays the same, so the 401 shows that it is bound
  // to its film.
  const elsewhere = ticket.url.replace(idOf("northlight"), idOf("northlight2"));
  expect((await fetch(server.url + elsewhere)).status).toBe(401);
}, 30_000);

test("what is played moves on, and other devices of the user hear of it", async () => {
  const { call, read, token } = await connect(server, "Cleo");
  const itemId = idOf("northlight");
  const socket = new WebSocket(`${server.url.replace("http", "ws")}/socket?ApiKey=${token}`);
  const messages: { MessageType: string; Data: { UserDataList: unknown[] } }[] = [];
  // Settles at the second message: the keep-alive sent on connecting, then the change caused by
  // stopping. The listener is attached before the socket opens, so the first can't be missed.
  const told = new Promise<void>((resolve) => {
    socket.on("message", (text) => {
      messages.push(JSON.parse(String(text)));
      if (messages.length === 2) resolve();
    });
  });
  // Playback must not be reported before the socket is open, or the change could go out with
  // nobody listening.
  await new Promise((resolve) => socket.once("open", resolve));

  const { RunTimeTicks } = await read(`/Items/${itemId}`);
  // Takes a share of the running time: 0.5 stops halfway and shows as 50 percent played.
  const stopAt = (part: number) =>
    call("/Sessions/Playing/Stopped", { body: { ItemId: itemId, PositionTicks: part * RunTimeTicks } });
  await stopAt(0.5);
  expect((await read("/UserItems/Resume")).Items).toMatchObject([{ Id: itemId, UserData: { PlayedPercentage: 50 } }]);
  await told;
  expect(messages).toMatchObject([
    { MessageType: "ForceKeepAlive", Data: 60 },
    { MessageType: "UserDataChanged", Data: { UserDataList: [{ ItemId: itemId }] } },
  ]);
  // At 95 percent the film counts as watched, so it leaves the resume list and is marked as
  // played.
  await stopAt(0.95);
  expect((await read("/UserItems/Resume")).Items).toEqual([]);
  expect((await read(`/Items/${itemId}`)).UserData.Played).toBe(true);
});

test("a saved document replaces the whole earlier one", async () => {
  const { call, read } = await connect(server, "Ben");
  const address = "/DisplayPreferences/velmoria-next?client=velmoria-web";
  await call(address, { body: { CustomPrefs: { first: "1" } } });
  await call(address, { body: { CustomPrefs: { second: "2" } } });
  const { CustomPrefs } = await read(address);
  // `chromecastVersion` was never sent by this test, so the server adds it to what was saved.
  expect(CustomPrefs).toMatchObject({ second: "2", chromecastVersion: "stable" });
  expect(CustomPrefs.first).toBeUndefined();
});

test("a server without the companion plugin knows none of its routes", async () => {
  // Changes the scene of the running server, which keeps its address.
  server.control.reset({ scene: "plain" });
  expect((await fetch(`${server.url}/Velmoria/Capabilities`)).status).toBe(404);
  expect((await fetch(`${server.url}/Velmoria/Home`)).status).toBe(404);
});

test("a large library still answers a page in its middle", async () => {
  // The reset puts a new state in place, so signing in comes after it.
  server.control.reset({ scene: "large" });
  const { read } = await connect(server, "Ben");
  // The parameter names start in lower case here, unlike in the paging test above, and must work
  // all the same.
  const page = await read("/Items?recursive=true&includeItemTypes=Movie&startIndex=10000&limit=50");
  expect(page.Items).toHaveLength(50);
  expect(page.TotalRecordCount).toBeGreaterThan(20_000);
}, 30_000);
