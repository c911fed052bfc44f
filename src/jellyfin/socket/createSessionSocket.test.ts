/*
 * Drives the live connection through its whole life with a fake WebSocket and fake timers, so that
 * pauses of minutes pass at once. Opening is asynchronous: a hold asks for a ticket, and only when
 * that has arrived is a socket constructed. So tests call `settled()` after a hold or a new client
 * before they touch `last()`, then play the server by opening, failing or feeding that socket.
 * `FakeSocket.all` records every socket ever constructed, and its length or its urls show whether
 * the code reconnected.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createSessionSocket, SILENCE_MS } from "./createSessionSocket";

/**
 * Does nothing by itself: a test moves it on with `open`, `fail` and `receive`, while the code
 * under test calls `send` and `close`.
 */
class FakeSocket {
  /**
   * The code compares `readyState` with `WebSocket.OPEN`, which is this field once the global is
   * stubbed.
   */
  static readonly OPEN = 1;
  static all: FakeSocket[] = [];
  readyState = 0;
  sent: string[] = [];
  onopen?: () => void;
  onerror?: () => void;
  onclose?: () => void;
  onmessage?: (event: { data: string }) => void;

  constructor(readonly url: string) {
    FakeSocket.all.push(this);
  }
  open() {
    this.readyState = 1;
    this.onopen?.();
  }
  fail() {
    this.onerror?.();
    this.close();
  }
  /**
   * The state changes at once but `onclose` follows in a microtask, as a real socket also reports
   * its closing later. A test has to await something before the loss is noticed.
   */
  close() {
    this.readyState = 3;
    queueMicrotask(() => this.onclose?.());
  }
  send(text: string) {
    this.sent.push(text);
  }
  /**
   * Text goes through as it is, so that a test can send broken JSON.
   */
  receive(message: unknown) {
    this.onmessage?.({ data: typeof message === "string" ? message : JSON.stringify(message) });
  }
}

beforeEach(() => {
  vi.useFakeTimers();
  FakeSocket.all = [];
  vi.stubGlobal("WebSocket", FakeSocket);
});
afterEach(() => void vi.useRealTimers());

const clientFor = (url: string) => ({ createSocketTicket: vi.fn(async () => ({ url })) });

/**
 * `rebuild` swaps the client before it tells the listener, so both ways to get a client agree. The
 * returned `client` stays the first one.
 */
const setUp = () => {
  let client = clientFor("wss://a");
  let rebuilt: (next: typeof client) => void = () => {};
  const socket = createSessionSocket(
    () => client,
    (listener) => {
      rebuilt = listener;
    },
  );
  const rebuild = (url: string) => {
    client = clientFor(url);
    rebuilt(client);
  };
  return { socket, rebuild, client };
};

/**
 * Advancing by zero moves no clock, but lets waiting promises such as the ticket run on.
 */
const settled = () => vi.advanceTimersByTimeAsync(0);
const urls = () => FakeSocket.all.map((socket) => socket.url);
const last = () => FakeSocket.all.at(-1) as FakeSocket;

test("the connection lives as long as somebody holds it", async () => {
  const { socket } = setUp();
  await expect(socket.connected()).rejects.toThrow("Hold the live connection before waiting for it.");
  const release = socket.hold();
  const releaseOther = socket.hold();
  await settled();
  last().open();
  await socket.connected();
  release();
  // A second call of the same release must not count, or it would take away the other holder's
  // connection.
  release();
  expect(last().readyState).toBe(1);
  releaseOther();
  // A minute is longer than the longest retry pause, so a reconnect after the last release would
  // show up in the urls.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(last().readyState).toBe(3);
  expect(urls()).toEqual(["wss://a"]);
});

// The release overtakes the open: when the ticket arrives, the attempt number has changed and no
// socket is made.
test("a release during the ticket request opens nothing", async () => {
  const { socket } = setUp();
  socket.hold()();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(urls()).toEqual([]);
});

test("a failing connection is tried again after ever longer pauses, and a lost one soon", async () => {
  const { socket } = setUp();
  socket.hold();
  await settled();
  // The expectation is attached before the failure happens, so the rejection is handled when it
  // comes. The waiting caller gets the error of the first try, while retries go on.
  const connected = expect(socket.connected()).rejects.toThrow("Couldn't open the live connection to the server.");
  // The pause doubles from 2000 ms, and the fifth would be 32,000 but is capped at 30,000. A
  // failure reports both an error and a close, yet only one retry may be scheduled for it.
  for (const pause of [2000, 4000, 8000, 16_000, 30_000, 30_000]) {
    const tries = FakeSocket.all.length;
    last().fail();
    await vi.advanceTimersByTimeAsync(pause - 1);
    expect(FakeSocket.all).toHaveLength(tries);
    await vi.advanceTimersByTimeAsync(1);
    expect(FakeSocket.all).toHaveLength(tries + 1);
  }
  await connected;
  last().fail();
  await settled();
  socket.reopen(); // thirty seconds early
  await settled();
  // One first socket, six from the loop and one from `reopen`.
  expect(FakeSocket.all).toHaveLength(8);
  last().open();
  last().close();
  // Opening has reset the count of failures, so the pause is back at the shortest.
  await vi.advanceTimersByTimeAsync(2000);
  expect(FakeSocket.all).toHaveLength(9);
});

// The period is half of what the server states: 60 s gives 30,000 ms. 4 s is raised to 10 s first
// and gives 5000, and a missing value counts as 30 s.
test.each([
  [60, 30_000],
  [4, 5000],
  [undefined, 15_000],
])("a server that waits %s s gets a sign of life every %i ms", async (Data, every) => {
  const { socket } = setUp();
  socket.hold();
  await settled();
  last().open();
  last().receive({ MessageType: "ForceKeepAlive", Data });
  last().receive({ MessageType: "ForceKeepAlive", Data });
  // Each request for signs of life is answered at once, before the interval starts.
  expect(last().sent).toEqual(Array(2).fill('{"MessageType":"KeepAlive"}'));
  for (const _time of [1, 2]) {
    // Without this answer the silence timer would give the connection up before a 30-second period
    // is over.
    last().receive({ MessageType: "KeepAlive" });
    await vi.advanceTimersByTimeAsync(every);
  }
  // Two immediate signs and one for each of the two periods. If the second request had left the
  // first interval running, there would be six.
  expect(last().sent).toHaveLength(4);
});

test("a connection that nothing comes through any more is given up for another", async () => {
  const { socket } = setUp();
  socket.hold();
  await settled();
  last().open();
  last().receive({ MessageType: "ForceKeepAlive", Data: 60 });
  last().receive({ MessageType: "KeepAlive" });
  // The sign sent at 30,000 ms starts the wait for an answer, which ends at 45,000 ms; this stops
  // one millisecond before.
  await vi.advanceTimersByTimeAsync(30_000 + SILENCE_MS - 1);
  expect(urls()).toHaveLength(1);
  // One millisecond completes the silence, and 2000 are the first retry pause.
  await vi.advanceTimersByTimeAsync(2001);
  expect(urls()).toHaveLength(2);
  last().open();
  // What browsers tell of the old one comes minutes later.
  FakeSocket.all[0]!.onclose?.();
  // If the late close of the old socket counted as a loss of the new one, a third would be opened
  // after two seconds.
  await vi.advanceTimersByTimeAsync(SILENCE_MS - 1);
  expect(urls()).toHaveLength(2);
});

test("listeners hear of each connection once, when the server has greeted it", async () => {
  const { socket } = setUp();
  const listener = vi.fn();
  socket.onConnected(listener);
  socket.hold();
  await settled();
  last().open();
  expect(listener).toHaveBeenCalledTimes(0);
  last().receive({ MessageType: "ForceKeepAlive" });
  last().receive({ MessageType: "ForceKeepAlive" });
  expect(listener).toHaveBeenCalledTimes(1);

  const late = vi.fn();
  // The connection is already greeted, so `late` is called at once. It is removed straight away
  // and so misses the next connection.
  socket.onConnected(late)();
  expect(late).toHaveBeenCalledTimes(1);

  last().close();
  await vi.advanceTimersByTimeAsync(2000);
  last().open();
  last().receive({ MessageType: "ForceKeepAlive" });
  expect(listener).toHaveBeenCalledTimes(2);
  expect(late).toHaveBeenCalledTimes(1);
});

test("messages reach the handlers of their type; what can't be read is dropped", async () => {
  const { socket } = setUp();
  const handler = vi.fn();
  const stop = socket.subscribe(["Play", "Playstate"], handler);
  socket.hold();
  await settled();
  last().open();
  // Broken JSON, a JSON null, a message without a type and one of a type without handlers: none
  // may throw or reach the handler.
  for (const message of ["{", "null", { Data: 1 }, { MessageType: "Other" }]) last().receive(message);
  last().receive({ MessageType: "Play", Data: { ItemIds: ["i"] } });
  // Stopping removes the handler from both of its types, so the "Playstate" message isn't
  // delivered.
  stop();
  last().receive({ MessageType: "Playstate" });
  expect(handler.mock.calls).toEqual([[{ MessageType: "Play", Data: { ItemIds: ["i"] } }]]);
});

test("a new client moves the connection, and takes those along who wait for it", async () => {
  const { socket, rebuild } = setUp();
  const release = socket.hold();
  const connected = vi.fn();
  // This one promise has to outlast both moves: an overtaken open ends without an error, and the
  // wait goes on with the next one.
  socket.connected().then(connected);
  rebuild("wss://b"); // while the first ticket is under way
  await settled();
  expect(urls()).toEqual(["wss://b"]);
  rebuild("wss://c"); // while the socket is opening
  await settled();
  expect(connected).not.toHaveBeenCalled();
  last().open();
  await settled();
  expect(connected).toHaveBeenCalled();

  release();
  // With nobody holding the connection, a new client must not open one.
  rebuild("wss://d");
  await vi.advanceTimersByTimeAsync(60_000);
  expect(urls()).toEqual(["wss://b", "wss://c"]);
});

test("a client that is built only when it is asked for opens one connection", async () => {
  const createSocketTicket = vi.fn(async () => ({ url: "wss://a" }));
  let rebuilt: (next: { createSocketTicket: typeof createSocketTicket }) => void = () => {};
  const socket = createSessionSocket(
    () => {
      // Each call builds a new object and announces it while the connection is still asking for
      // it. That mustn't count as a change of client, or the retry would shut itself down and
      // start over.
      const client = { createSocketTicket };
      rebuilt(client);
      return client;
    },
    (listener) => {
      rebuilt = listener;
    },
  );
  socket.hold();
  await settled();
  last().fail();
  await vi.advanceTimersByTimeAsync(2000);
  // One ticket for the first try and one for the retry.
  expect(createSocketTicket).toHaveBeenCalledTimes(2);
});
