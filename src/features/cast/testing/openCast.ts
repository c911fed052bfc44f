/*
 * Builds the cast controls for tests around a real store and real Google Cast playback, with a
 * test source, a fake Google Cast and a fake AirPlay beneath them. A test acts through the
 * controls, looks at what was loaded, and then calls tell to play the receiver's part. The fake's
 * current session and its list of loads are shared by all these pieces.
 */
import { vi } from "vitest";
import { createSignal } from "../../../lib/createSignal";
import type { CastLoad, CastStatus, GoogleCast, RunningCastSession } from "../../../platform/receivers/types";
import type { CastDevice } from "../../../source/contract/cast";
import type { Source } from "../../../source/contract/Source";
import { createTestSource } from "../../../source/testing/createTestSource";
import { createCastControls } from "../createCastControls";
import { createCastStore } from "../createCastStore";
import { createGoogleCastPlayback } from "../google/createGoogleCastPlayback";

export const TV: CastDevice = { id: "tv", name: "Den", detail: "Velmoria", protocol: "session", kind: "tv" };
export const CHROMECAST: CastDevice = { ...TV, id: "chromecast", protocol: "googlecast" };

/** Google Cast whose receiver does what a test says. */
const createFakeGoogleCast = () => {
  const changes = createSignal();
  let running: RunningCastSession | null = null;
  const loads: CastLoad[] = [];
  const google: GoogleCast = {
    loadGoogleCast: () => {},
    loadGoogleCastNow: () => {},
    googleCastPossible: () => true,
    googleCastTargets: () => [],
    requestGoogleCastSession: vi.fn(async () => "Den"),
    // Only records the load. No session or status appears until the test calls tell.
    loadOnGoogleCast: async (load) => void loads.push(load),
    googleCastStatus: () => running?.status ?? null,
    runningGoogleCastSession: () => running,
    googleCastControl: { togglePlay: vi.fn(), seek: vi.fn(), setVolume: vi.fn(), stop: vi.fn() },
    onCastChange: changes.listen,
  };
  // What a status holds where a test leaves a field out: tell({ playing: true }) still reports
  // position 0 and volume 40.
  const idle = { deviceName: "Den", positionSec: 0, durationSec: 0, playing: false, volume: 40, mediaLoaded: false };
  return {
    google,
    loads,
    /** The receiver tells how it stands; null when the session has ended. */
    tell(status: Partial<CastStatus> | null, marker: unknown = loads.at(-1)?.marker ?? null) {
      // A null status passes through && and so ends the session. The session must be replaced
      // before the listeners are told, because they read it back from the fake. Unless given, the
      // marker is that of the latest load, or null before the first.
      running = status && { deviceName: "Den", status: { ...idle, ...status }, marker };
      changes.tell();
    },
  };
};

export const openCast = (members: Partial<Source> = {}) => {
  // The members come last in this object, so a test can replace these defaults with its own.
  const { source } = createTestSource({
    castPlay: async () => {},
    castCommand: vi.fn(async () => {}),
    getCastState: async () => "idle",
    ...members,
  });
  const fake = createFakeGoogleCast();
  const cast = createCastStore();
  const googlePlayback = createGoogleCastPlayback(fake.google);
  const airPlay = {
    airPlayAvailable: () => true,
    showAirPlayPicker: vi.fn(),
    registerAirPlayVideo: () => () => {},
    onAirPlayChange: () => () => {},
  };
  const controls = createCastControls(source, { cast, google: fake.google, airPlay, googlePlayback });
  return { ...fake, source, cast, controls, googlePlayback, airPlay, state: cast.useCast.getState };
};
