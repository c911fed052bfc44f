/*
 * Checks when failed requests, silence and the browser's events change the connection flag.
 * `openPage` sets up a faked server and the watcher on top of it, and the tests then send requests
 * through the watcher's `fetch` or move the clock. Replies are looked up at each request, so a
 * test can bring the server back by writing to `replies`.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createConnectivity } from "../connectivity";
import { watchReachability } from "./watchReachability";
import { PING_AGAIN_MS, SILENCE_MS } from "./watchRequests";

const server = "https://media.example";

// The faked clock also moves `Date.now()`, by which the time after `beforeunload` is measured.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

/** A status, the page of a hotel's network, or nothing at all. */
type Reply = number | "page" | "silent";

/** An app whose server answers as `replies` says. */
const openPage = (replies: { items?: Reply; ping?: Reply }, online = true) => {
  const sent: string[] = [];
  /** Each of these keeps one of the browser's few connections. */
  const open = new Set<string>();
  // Has to be in place before `watchReachability` runs, which binds the `fetch` that it finds and
  // puts its own in front.
  vi.stubGlobal("fetch", async (url: string, init?: RequestInit) => {
    sent.push(url);
    // A signal that was aborted beforehand sends no more "abort" event, so it is looked at here.
    init?.signal?.throwIfAborted();
    const status = url.endsWith("/System/Ping") ? replies.ping : replies.items;
    if (!status) throw new TypeError("Failed to fetch");
    if (status === "silent") {
      open.add(url);
      // Only an abort ends this one and frees its connection.
      return new Promise<Response>((_resolve, reject) => {
        init?.signal?.addEventListener("abort", () => {
          open.delete(url);
          reject();
        });
      });
    }
    // Differs from a plain 200 by its content type alone, so that is what has to give the page
    // away.
    if (status === "page") return new Response("", { headers: { "Content-Type": "text/html" } });
    return new Response("", { status });
  });
  const connectivity = createConnectivity(online);
  watchReachability({
    connectivity,
    isServerUrl: (url) => url.startsWith(`${server}/`),
    pingUrl: () => `${server}/System/Ping`,
  });
  const ask = async (url = `${server}/Items`, init?: RequestInit) => {
    await fetch(url, init).catch(() => {});
    // A failed request starts its ping without waiting for it; this lets the ping settle before
    // the flag is read.
    await vi.advanceTimersByTimeAsync(0);
    return connectivity.isOnline();
  };
  const pings = () => sent.filter((url) => url.endsWith("/System/Ping")).length;
  return { replies, connectivity, ask, pings, open };
};

// The last column counts pings. A 404 without a JSON type brings one: if the ping gets 404 too,
// the server counts as away, while 200 keeps it online. A ping that gets 401 is below 500 and
// counts as reached.
test.each([
  [{ items: 500, ping: 200 }, true, 0], // an error of the server is an answer
  [{ items: 503, ping: 200 }, true, 1], // a proxy may hide a single route
  [{ items: 503, ping: 503 }, false, 1],
  [{ ping: 401 }, true, 1],
  [{ items: "page", ping: "page" }, false, 1],
  [{ items: 521, ping: 521 }, false, 1],
  [{ items: 404, ping: 404 }, false, 1], // a proxy has forgotten it
  [{ items: 404, ping: 200 }, true, 1], // it has no such title
  [{}, false, 1],
] as const)("a server that answers %j is reached: %s", async (replies, online, pinged) => {
  const { ask, pings } = openPage(replies);
  expect(await ask()).toBe(online);
  expect(pings()).toBe(pinged);
});

test("a request that the app gave up, or that went elsewhere, tells nothing", async () => {
  const { ask, pings } = openPage({});
  expect(await ask(undefined, { signal: AbortSignal.abort() })).toBe(true);
  expect(await ask("https://elsewhere.example/Items")).toBe(true);
  expect(pings()).toBe(0);
});

test.each([
  [{ items: "silent", ping: 200 }, true, "waiting"], // it has much to do
  [{ items: "silent", ping: "silent" }, false, "failed"],
] as const)("a server that takes %j is asked for a sign of life", async (replies, online, outcome) => {
  const { connectivity, open } = openPage(replies);
  let state = "waiting";
  fetch(`${server}/Items`).catch(() => {
    state = "failed";
  });
  // The ping goes out after 15 s of silence and has 8 s itself, so a server that is silent to both
  // is given up at 23 s.
  await vi.advanceTimersByTimeAsync(SILENCE_MS + 8000);
  expect([connectivity.isOnline(), state]).toEqual([online, outcome]);
  // While the server is online its slow request keeps waiting, and with it the connection.
  expect(open.has(`${server}/Items`)).toBe(online);
});

test("what a lost server was told holds a connection no longer, but for what takes long to send", async () => {
  const { open } = openPage({ items: "silent", ping: "silent" });
  const tell = (path: string, length: number) =>
    fetch(server + path, { method: "POST", body: "x".repeat(length) }).catch(() => {});
  tell("/Place", 10);
  // Bodies of 100,000 characters or more are sent without the silence timer, so this one isn't
  // given up, unlike the 10 characters above.
  tell("/Save", 1_000_000);
  await vi.advanceTimersByTimeAsync(SILENCE_MS + 8000);
  expect([open.has(`${server}/Place`), open.has(`${server}/Save`)]).toEqual([false, true]);
});

test("a server on the same machine needs no network", async () => {
  vi.spyOn(navigator, "onLine", "get").mockReturnValue(false);
  const { ask } = openPage({ items: 200, ping: 200 }, false);
  // The ping before the request turns the flag, as it is sent whatever `onLine` says. The 200 to
  // the request itself wouldn't: such replies count only while `onLine` is true.
  expect(await ask()).toBe(true);
});

test("a lost server is asked again until it answers", async () => {
  const { replies, connectivity, ask, pings } = openPage({});
  const heard: boolean[] = [];
  connectivity.onConnectivity((online) => heard.push(online));
  await ask();
  await vi.advanceTimersByTimeAsync(PING_AGAIN_MS);
  expect(pings()).toBe(2);
  replies.ping = 200;
  // Three intervals pass, but the first ping is answered and going online clears the interval, so
  // the count is 3 and not 5.
  await vi.advanceTimersByTimeAsync(PING_AGAIN_MS * 3);
  expect(pings()).toBe(3);
  // The second failed ping isn't heard, as the flag was false already.
  expect(heard).toEqual([false, true]);
});

test("nothing but pings goes to a server that is away, until it answers one", async () => {
  const { replies, ask, open } = openPage({ items: "silent" }, false);
  expect(await ask()).toBe(false);
  // A request let through would be silent and stay in `open`, so an empty set shows that it was
  // held back.
  expect(open.size).toBe(0);
  Object.assign(replies, { items: 200, ping: 200 });
  expect(await ask()).toBe(true);
});

test("a page that starts offline looks for the server by itself", async () => {
  const { connectivity } = openPage({ ping: 200 }, false);
  // No request is sent here: the interval starts with the watcher when the flag is false from the
  // beginning.
  await vi.advanceTimersByTimeAsync(PING_AGAIN_MS);
  expect(connectivity.isOnline()).toBe(true);
});

test("requests that fail because the page is left take nobody offline", async () => {
  const { ask } = openPage({});
  dispatchEvent(new Event("beforeunload"));
  expect(await ask()).toBe(true);
  // 15 s is more than the 3 s for which a page counts as being left, so the next failure is
  // believed again.
  await vi.advanceTimersByTimeAsync(PING_AGAIN_MS); // the page was kept after all
  expect(await ask()).toBe(false);
});

test("the device's own notice counts at once", async () => {
  const { connectivity } = openPage({ ping: 200 });
  dispatchEvent(new Event("offline"));
  expect(connectivity.isOnline()).toBe(false);
  // Only starts a ping, whose answer sets the flag, so promises have to settle first. "offline"
  // sets it directly.
  dispatchEvent(new Event("online"));
  await vi.advanceTimersByTimeAsync(0);
  expect(connectivity.isOnline()).toBe(true);
});
