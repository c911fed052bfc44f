/*
 * Runs the Google Cast side of installed apps against a faked toolkit, whose calls are recorded
 * and whose events the tests send by name. `createSdk` builds the fake, `open` loads it, and
 * `connect` goes on to a running session. Most steps end in promises, so the tests let these
 * settle before they send the next event or look at results.
 */
import type Sdk from "react-native-google-cast";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createNativeCast } from "./createNativeCast";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * Advancing by nothing still lets waiting promises run on.
 */
const settled = () => vi.advanceTimersByTimeAsync(0);
const DEN = { deviceId: "den", friendlyName: "Den", modelName: "Chromecast Ultra" };

type Hear = (...values: unknown[]) => void;

/** The phone's toolkit, whose events a test sends. */
const createSdk = () => {
  const heard: Record<string, Hear | undefined> = {};
  const on = (name: string) => (listener: Hear) => {
    // There is one place for each event, so a later listener replaces an earlier one, and an event
    // that nobody hears is dropped.
    heard[name] = listener;
    return { remove: () => (heard[name] = undefined) };
  };
  const client = {
    getMediaStatus: async () => null,
    loadMedia: vi.fn(async () => {}),
    setActiveTrackIds: vi.fn(async () => {}),
    play: vi.fn(async () => {}),
    pause: vi.fn(async () => {}),
    onMediaStatusUpdated: on("status"),
    onMediaProgressUpdated: on("progress"),
  };
  // A level of 0.4 has to come out as a volume of 40 in the status.
  const session = { getClient: () => client, getCastDevice: async () => DEN, getVolume: async () => 0.4 };
  const sessions = {
    // No session is running at first; the tests bring one in with "started".
    getCurrentCastSession: async () => null as typeof session | null,
    startSession: vi.fn(async (_id: string) => true),
    endCurrentSession: vi.fn(async () => {}),
    onSessionStarted: on("started"),
    onSessionStartFailed: on("failed"),
    onSessionResumed: on("resumed"),
    onSessionEnding: on("ending"),
    onSessionEnded: on("ended"),
  };
  const startDiscovery = vi.fn(async () => {});
  const sdk = {
    getCastState: async (): Promise<string | null> => "notConnected",
    getDiscoveryManager: () => ({ getDevices: async () => [DEN], onDevicesUpdated: on("devices"), startDiscovery }),
    getSessionManager: () => sessions,
  };
  const send = (name: string, ...values: unknown[]) => heard[name]?.(...values);
  return { sdk, client, session, sessions, send, startDiscovery };
};

const open = async ({
  television = false,
  ...changes
}: {
  television?: boolean;
  /**
   * `null` stands for a device without Google Cast.
   */
  getCastState?: () => Promise<null>;
} = {}) => {
  const parts = createSdk();
  // `changes` are spread last, so that they replace parts of the fake.
  const load = vi.fn(async () => ({ ...parts.sdk, ...changes }) as unknown as typeof Sdk);
  const google = createNativeCast(load, television);
  google.loadGoogleCast();
  // A second call mustn't load the toolkit again: the first test counts a single load.
  google.loadGoogleCast();
  await settled();
  return { ...parts, google, load };
};

const connect = async () => {
  const opened = await open();
  // Not awaited yet, as the name comes only after "started" has been sent below; waiting here
  // would never end.
  const name = opened.google.requestGoogleCastSession("den");
  await settled();
  opened.send("started", opened.session);
  return { ...opened, name: await name };
};

const load = { url: "http://a/film.mp4", contentType: "video/mp4", title: "Film", startSec: 60, textTracks: [] };

test("receivers are looked for by who wants one, and never on a television or where there is no Google Cast", async () => {
  const { google, load, startDiscovery } = await open();
  // Loading by itself mustn't search the network; that begins with `loadGoogleCastNow`.
  expect(startDiscovery).not.toHaveBeenCalled();
  google.loadGoogleCastNow();
  await settled();
  expect(startDiscovery).toHaveBeenCalled();
  expect(google.googleCastTargets()).toEqual([{ id: "den", name: "Den", detail: "Google Cast" }]);
  expect(load).toHaveBeenCalledTimes(1);

  const television = await open({ television: true });
  // On a television the toolkit isn't even loaded, hence no calls.
  expect([television.google.googleCastPossible(), television.load.mock.calls.length]).toEqual([false, 0]);
  const without = await open({ getCastState: async () => null });
  expect([without.google.googleCastPossible(), without.google.googleCastTargets()]).toEqual([false, []]);
});

test("a receiver that is connected answers at once; others say why they didn't", async () => {
  const { google, name, sessions } = await connect();
  expect(name).toBe("Den");
  expect(await google.requestGoogleCastSession("den")).toBe("Den");
  // Still the one start from `connect`: the second request was answered from the running session.
  expect(sessions.startSession).toHaveBeenCalledTimes(1);

  const { google: other, sessions: started, send } = await open();
  const refusals: string[] = [];
  const ask = (id: string) => void other.requestGoogleCastSession(id).catch(({ message }) => refusals.push(message));
  ask("den");
  await settled();
  // The request for "den" is still open, and this one makes it fail with the first of the messages
  // below.
  ask("kitchen");
  await settled();
  // Ends the request for "kitchen"; the code given here turns up in its message.
  send("failed", {}, "TIMEOUT");
  await settled();
  // Holds for one call only, so the request for "silent" is started as usual again.
  started.startSession.mockResolvedValueOnce(false);
  ask("gone");
  await settled();
  ask("silent");
  // No event follows this request, so nothing but the passing of 30 s ends it.
  await vi.advanceTimersByTimeAsync(30_000);
  expect(refusals).toEqual([
    "Another Cast device was picked.",
    "The Cast device didn't connect (TIMEOUT).",
    "That Cast device is no longer on the network.",
    "The Cast device didn't answer.",
  ]);
});

test("a film is loaded with its subtitles and its marker, and followed until the session ends", async () => {
  const { google, client, send } = await connect();
  // The app's ids are strings with gaps, while the receiver's tracks are numbered by their place
  // in the list from 1: "2" becomes 1 and "5" becomes 2.
  const textTracks = [
    { id: "2", url: "http://a/2.vtt", label: "English", language: "eng" },
    { id: "5", url: "http://a/5.vtt", label: "French" },
  ];
  // These comparisons treat an undefined key like a missing one, so `episodeId` needn't appear in
  // what is expected.
  const marker = { titleId: "film", episodeId: undefined };
  await google.loadOnGoogleCast({ ...load, textTracks, activeTextTrackId: "5", marker });
  expect(client.loadMedia).toHaveBeenCalledWith({
    autoplay: true,
    startTime: 60,
    mediaInfo: expect.objectContaining({
      contentUrl: "http://a/film.mp4",
      customData: { velmoria: { titleId: "film" } },
      mediaTracks: [expect.objectContaining({ id: 1, language: "eng" }), expect.objectContaining({ id: 2 })],
    }),
  });
  // "5" was picked, the second track in the list.
  expect(client.setActiveTrackIds).toHaveBeenCalledWith([2]);

  const mediaInfo = { customData: { velmoria: marker }, streamDuration: 5400 };
  send("status", { mediaInfo, playerState: "paused", streamPosition: 61 });
  // Progress moves the position from 61 to 62 without a new status, and the rest of the last
  // status has to stay.
  send("progress", 62, 0);
  // The marker comes back out of the media's own data, and the length out of `streamDuration`.
  expect(google.runningGoogleCastSession()).toEqual({
    deviceId: "den",
    deviceName: "Den",
    modelName: "Chromecast Ultra",
    marker,
    status: { deviceName: "Den", positionSec: 62, durationSec: 5400, playing: false, volume: 40, mediaLoaded: true },
  });
  // The last status said "paused", so toggling has to play.
  google.googleCastControl.togglePlay();
  expect([client.play.mock.calls.length, client.pause.mock.calls.length]).toEqual([1, 0]);

  google.googleCastControl.stop();
  // The status is gone at once, before the toolkit reports the end of the session.
  expect(google.googleCastStatus()).toBeNull();
  send("ended");
  // Once the session has ended, loading has to reject instead of using the old client.
  await expect(google.loadOnGoogleCast(load)).rejects.toThrow("Not connected to a Cast device.");
});
