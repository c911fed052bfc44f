/*
 * Keeps one record of the current Cast session, fed by the toolkit's events, and answers status
 * questions from that record without asking the device. `check` loads the toolkit, registers the
 * listeners and picks up a session that already runs. From then on a session that starts or
 * resumes goes through `takeUp`, which replaces the record. A request for a session waits in
 * `pending` until an event, an error or a timeout settles it. Readers learn of news through one
 * change signal and then ask again.
 */
import type SdkType from "react-native-google-cast";
import type { CastSession, Device, MediaStatus } from "react-native-google-cast";
import { createSignal } from "../../lib/createSignal";
import { DEFAULT_RECEIVER_NAME, markerIn, toLevel, toPercent } from "./castValues";
import { nativeLoadRequest } from "./nativeLoadRequest";
import type { GoogleCast } from "./types";

type Sdk = typeof SdkType;
type Subscription = { remove(): void };

/**
 * Changed in place by the listeners that `follow` registers, so it mirrors the latest notices of
 * one session.
 */
type Held = {
  session: CastSession;
  deviceId?: string;
  deviceName: string;
  modelName?: string;
  media: MediaStatus | null;
  /**
   * From the latest progress notice. A new media status clears it, and that status's own
   * `streamPosition` counts until the next progress comes.
   */
  progress?: { positionSec: number; durationSec: number };
  /** From 0 to 1. */
  volume: number;
  subscriptions: Subscription[];
};

type PendingRequest = { resolve(name: string): void; reject(error: Error): void };

const REQUEST_MS = 30_000;

const toError = (reason: unknown) => (reason instanceof Error ? reason : new Error(String(reason)));
const nameOf = (device: Device | null) => device?.friendlyName || DEFAULT_RECEIVER_NAME;

/** Google Cast through the toolkit of phones and tablets, which is asked for only when receivers are looked for. */
export const createNativeCast = (loadSdk: () => Promise<Sdk>, onTelevision: boolean): GoogleCast => {
  const changes = createSignal();
  // Leaves `idle` once and never returns to it, so the toolkit is asked for at most once, even
  // after a failure.
  let availability: "idle" | "checking" | "ready" | "unavailable" = "idle";
  let sdk: Sdk | undefined;
  let devices: Device[] = [];
  let held: Held | undefined;
  /** The session still exists, but nothing is to be seen of it any more. */
  let ending = false;
  let pending: PendingRequest | undefined;

  // While `ending` is set, the session is hidden from status, play, seek and volume, though `held`
  // keeps it until the toolkit says that it has ended.
  const current = () => (availability === "ready" && !ending ? held : undefined);

  // Subscriptions are removed along with their record, so that a former session's listeners no
  // longer tell of changes.
  const letGo = () => {
    for (const subscription of held?.subscriptions ?? []) subscription.remove();
    held = undefined;
    ending = false;
  };

  const follow = (record: Held): Subscription[] => {
    const client = record.session.getClient();
    return [
      client.onMediaStatusUpdated((media) => {
        Object.assign(record, { media, progress: undefined });
        changes.tell();
      }),
      client.onMediaProgressUpdated((positionSec, durationSec) => {
        record.progress = { positionSec, durationSec };
        changes.tell();
      }, 1),
    ];
  };

  // Asks for device, media and volume at once. Each has its own fallback (no device, no media,
  // full volume), so one refused answer doesn't cost the others.
  const takeUp = async (session: CastSession) => {
    letGo();
    const [device, media, volume] = await Promise.all([
      session.getCastDevice().catch(() => null),
      session
        .getClient()
        .getMediaStatus()
        .catch(() => null),
      session.getVolume().catch(() => 1),
    ]);
    const record: Held = {
      session,
      deviceName: nameOf(device),
      ...(device?.deviceId && { deviceId: device.deviceId }),
      ...(device?.modelName && { modelName: device.modelName }),
      media,
      volume: typeof volume === "number" ? volume : 1,
      subscriptions: [],
    };
    // Another may have been taken up meanwhile.
    letGo();
    // Nothing is awaited from the second `letGo` on, so of two overlapping calls the later to
    // finish wins, and the subscriptions of the other are removed.
    held = record;
    record.subscriptions = follow(record);
    changes.tell();
  };

  const listen = (context: Sdk) => {
    const sessions = context.getSessionManager();
    context.getDiscoveryManager().onDevicesUpdated((found) => {
      devices = found ?? [];
      changes.tell();
    });
    sessions.onSessionStarted(async (session) => {
      // This comes first because the caller may load media as soon as its request resolves, and
      // `loadOnGoogleCast` throws without a held session.
      await takeUp(session);
      pending?.resolve(held?.deviceName ?? DEFAULT_RECEIVER_NAME);
    });
    sessions.onSessionStartFailed((_session, error) =>
      pending?.reject(new Error(`The Cast device didn't connect (${error}).`)),
    );
    sessions.onSessionResumed(takeUp);
    sessions.onSessionEnding(() => {
      ending = true;
      changes.tell();
    });
    sessions.onSessionEnded(() => {
      letGo();
      changes.tell();
    });
  };

  const check = async () => {
    if (availability !== "idle") return;
    if (onTelevision) {
      availability = "unavailable";
      return;
    }
    availability = "checking";
    try {
      sdk = await loadSdk();
      // No Cast state counts as no Cast at all: the throw lands in the catch below, which sets
      // `unavailable`.
      if (!(await sdk.getCastState())) throw new Error("This device has no Google Cast.");
      availability = "ready";
      // Listening begins before the first questions, so a session that starts while their answers
      // are awaited is noticed.
      listen(sdk);
      const [found, session] = await Promise.all([
        sdk.getDiscoveryManager().getDevices(),
        sdk.getSessionManager().getCurrentCastSession(),
      ]);
      devices = found ?? [];
      if (session) await takeUp(session);
    } catch {
      // A failure after `ready`, say in the first list of devices, leaves Cast available. Only one
      // before it means that there is none.
      if (availability === "checking") availability = "unavailable";
    }
    changes.tell();
  };

  /** An iPhone then asks its user for the right to look around, so this waits until somebody wants to cast. */
  const lookAround = () => sdk?.getDiscoveryManager().startDiscovery();

  // Media info alone isn't enough: an idle player counts as having nothing loaded.
  const isLoaded = ({ media }: Held) => Boolean(media?.mediaInfo && media.playerState && media.playerState !== "idle");

  // Progress wins over the media status, and both fall back to 0. A progress duration of 0 is
  // passed over too: with 0 there and a `streamDuration` of 90 the answer is 90, whereas a
  // progress position of 0 stands. Loaded media in a state other than `paused` count as playing,
  // buffering included.
  const statusOf = (record: Held) => {
    const { media, progress, deviceName, volume } = record;
    const mediaLoaded = isLoaded(record);
    return {
      deviceName,
      positionSec: progress?.positionSec ?? media?.streamPosition ?? 0,
      durationSec: progress?.durationSec || media?.mediaInfo?.streamDuration || 0,
      playing: mediaLoaded && media?.playerState !== "paused",
      volume: toPercent(volume),
      mediaLoaded,
    };
  };

  // Parks a request in `pending` and starts the session. The promise of `startSession` is used for
  // failures only; success is settled by `onSessionStarted`, once the record is held.
  const wait = (deviceId: string) =>
    new Promise<string>((resolve, reject) => {
      // The first outcome stops the timer and frees `pending`, but only if that is still this
      // request: an older one's late answer must not clear a newer one. Settling again does
      // nothing, as a promise keeps its first outcome.
      const settle =
        <Value>(how: (value: Value) => void) =>
        (value: Value) => {
          clearTimeout(timer);
          if (pending === request) pending = undefined;
          how(value);
        };
      const request: PendingRequest = { resolve: settle(resolve), reject: settle(reject) };
      // `settle` names `timer` above this line but reads it only when called, and by then it is
      // set.
      const timer = setTimeout(() => request.reject(new Error("The Cast device didn't answer.")), REQUEST_MS);
      pending = request;
      sdk
        ?.getSessionManager()
        .startSession(deviceId)
        .then(
          (found) => found || request.reject(new Error("That Cast device is no longer on the network.")),
          (reason) => request.reject(toError(reason)),
        );
    });

  /** A command that fails changes nothing, and the receiver's next notice tells so. */
  const ignore = (sent: Promise<unknown> | undefined) => void sent?.catch(() => {});

  return {
    loadGoogleCast: () => void check(),
    loadGoogleCastNow: () => void check().then(lookAround),
    googleCastPossible: () => availability === "ready",
    googleCastTargets: () =>
      availability === "ready"
        ? devices.map((device) => ({ id: device.deviceId, name: nameOf(device), detail: "Google Cast" }))
        : [],

    async requestGoogleCastSession(deviceId) {
      if (availability !== "ready" || !deviceId) throw new Error("Google Cast isn't available on this device.");
      // At most one request is open, so the former caller is rejected before a new one takes its
      // place. A device that is already connected then answers with its name, without a new
      // session.
      pending?.reject(new Error("Another Cast device was picked."));
      const connected = current();
      return connected?.deviceId === deviceId ? connected.deviceName : wait(deviceId);
    },

    async loadOnGoogleCast(load) {
      if (!held) throw new Error("Not connected to a Cast device.");
      const client = held.session.getClient();
      await client.loadMedia(nativeLoadRequest(load));
      // Track ids are places counted from 1, as `nativeLoadRequest` gives them out: the second
      // track has id 2. Without a match, -1 + 1 is 0, and no track is switched on.
      const active = load.textTracks.findIndex(({ id }) => id === load.activeTextTrackId) + 1;
      if (active > 0) ignore(client.setActiveTrackIds([active]));
    },

    googleCastStatus() {
      const record = current();
      return record ? statusOf(record) : null;
    },

    runningGoogleCastSession() {
      const record = current();
      if (!record) return null;
      const { deviceId, deviceName, modelName, media } = record;
      const status = statusOf(record);
      const marker = status.mediaLoaded ? markerIn(media?.mediaInfo?.customData) : null;
      return { deviceName, status, marker, ...(deviceId && { deviceId }), ...(modelName && { modelName }) };
    },

    googleCastControl: {
      togglePlay() {
        const client = current()?.session.getClient();
        ignore(current()?.media?.playerState === "paused" ? client?.play() : client?.pause());
      },
      seek(sec) {
        ignore(
          current()
            ?.session.getClient()
            .seek({ position: Math.max(0, sec) }),
        );
      },
      setVolume(volume) {
        const record = current();
        if (!record) return;
        // Noted at once, since no listener here updates the volume: the next status shows the new
        // level without an answer from the device.
        record.volume = toLevel(volume);
        // What the toolkit calls nothing is a promise that may fail.
        ignore(Promise.resolve(record.session.setVolume(record.volume) as unknown));
      },
      stop() {
        if (!held) return;
        // Set ahead of the toolkit's own notice, so that the status is null at once.
        ending = true;
        ignore(sdk?.getSessionManager().endCurrentSession(true));
      },
    },

    onCastChange: changes.listen,
  };
};
