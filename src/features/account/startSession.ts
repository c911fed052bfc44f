/*
 * Wires the session store, the connectivity and the plugin's capabilities to the source context,
 * so that a change in one of them drops outdated data and then wakes the readers. It first deals
 * with the session that is already there, then subscribes to later changes, and last plans the
 * delayed catching up. The handlers share the helpers for the server's address and for probing.
 * Dropping or expiring comes before emitting throughout, because readers woken earlier would find
 * the old data.
 */
import type { CapabilitiesListener } from "../../jellyfin/capabilities/createCapabilityCache";
import { serverKey } from "../../jellyfin/capabilities/serverKey";
import type { Connectivity } from "../../platform/connectivity";
import { firstPicture } from "../../platform/firstPicture";
import { watchReachability } from "../../platform/reachability/watchReachability";
import type { PageStorage } from "../../platform/storage/types";
import type { SessionServices } from "../../session/createSessionServices";
import type { SessionData } from "../../session/SessionData";
import { claimDeviceWideCopies } from "../../source/ownedDocuments";
import type { SourceContext } from "../../source/SourceContext";
import { type OfflineWork, sendOfflineWork } from "./offlineWork";
import { refreshIdentity } from "./refreshIdentity";

/** Written by earlier releases, and read by none any more. */
const RETIRED_STORAGE_KEYS = ["velmoria-kept-games", "velmoria:home-rows"];

/**
 * Each key has a try of its own, so storage that throws stops neither the next key nor the start.
 */
const forgetRetiredStorage = (storage?: PageStorage) => {
  for (const key of RETIRED_STORAGE_KEYS) {
    try {
      storage?.removeItem(key);
    } catch {}
  }
};

type SessionStart = {
  context: SourceContext;
  services: SessionServices;
  probe: () => Promise<void>;
  connectivity: Connectivity;
  offlineWork: readonly OfflineWork[];
  pageStorage?: PageStorage;
};

const PUBLIC_INFO = "/System/Info/Public";

/**
 * Any difference here wakes the readers. As JSON of an array, neighbouring values can't run
 * together into an equal text.
 */
const identityOf = ({ serverUrl, token, userId, userName, isAdmin }: SessionData) =>
  JSON.stringify([serverUrl, token, userId, userName, isAdmin]);

/**
 * A narrower mark than identityOf: a new token or name leaves it unchanged, so the data that was
 * read is kept.
 */
const dataOwnerOf = ({ serverUrl, userId }: SessionData) => JSON.stringify([serverUrl, userId]);

/** Keeps the Source in step with the session, the connection and the server's plugin, for as long as the app runs. */
export const startSession = ({ context, services, probe, connectivity, offlineWork, pageStorage }: SessionStart) => {
  const { sessionStore, sessionSocket, capabilities, sendPendingRevokes } = services;
  // Read from the store at each call, so it follows a change of server. Slashes at the end go,
  // since paths are appended with their own.
  const serverUrl = () => sessionStore.getState().serverUrl.replace(/\/+$/, "");

  const probeAndReload = async () => {
    await probe();
    context.emit();
  };

  // Without both a token and a user there is nobody to claim the copies for.
  const claimCopies = ({ token, userId }: SessionData) => {
    if (token && userId) claimDeviceWideCopies(pageStorage, context.owner());
  };

  const followSession = (session: SessionData, before: SessionData) => {
    if (identityOf(session) === identityOf(before)) return;
    if (dataOwnerOf(session) !== dataOwnerOf(before)) {
      context.forgetServerData();
      if (session.token && connectivity.isOnline()) sendOfflineWork(offlineWork);
    }
    // Claimed before the emit, so that whoever reads on being woken finds the copies under the new
    // owner.
    claimCopies(session);
    context.emit();
  };

  // Offline, the readers are only told. Online, sending doesn't wait for the probe, but the emit
  // does.
  const followConnectivity = (online: boolean) => {
    if (!online) return context.emit();
    sessionSocket.reopen();
    capabilities.refreshCapabilities(serverUrl(), { maxAgeMs: Number.POSITIVE_INFINITY });
    probeAndReload();
    sendOfflineWork(offlineWork);
    sendPendingRevokes();
  };

  // News of another server than the session's is ignored. Catalog streams expire only when their
  // tag differs, as from "a" to "b"; the plugin's replies expire on each change.
  const followCapabilities: CapabilitiesListener = (server, now, before) => {
    if (server !== serverKey(serverUrl())) return;
    if (now.catalogStreams?.tag !== before?.catalogStreams?.tag) context.expire("catalogStreams");
    context.expire("capabilities");
    probeAndReload();
  };

  // Spreads the work over the first seconds. A failed refresh of the identity is swallowed, and
  // the session stays as it was.
  const catchUpLater = () => {
    for (const work of offlineWork) setTimeout(() => work.flushAll(), work.startAfterMs);
    setTimeout(sendPendingRevokes, 5000);
    setTimeout(() => refreshIdentity(services).catch(() => {}), 5000);
  };

  // The subscription below tells only of later changes, so the session present at the start is
  // claimed here.
  claimCopies(sessionStore.getState());
  forgetRetiredStorage(pageStorage);
  sessionStore.subscribe(followSession);
  // Both addresses are functions, so they follow the session's server. The slash after it keeps
  // out hosts whose names merely begin alike.
  watchReachability({
    connectivity,
    // A server that is starting answers some routes below /System/ seconds before anything else.
    isServerUrl: (url) => serverUrl() !== "" && url.startsWith(`${serverUrl()}/`) && !url.endsWith(PUBLIC_INFO),
    pingUrl: () => (serverUrl() ? `${serverUrl()}/GetUtcTime` : undefined),
  });
  connectivity.onConnectivity(followConnectivity);
  capabilities.subscribeCapabilities(followCapabilities);
  firstPicture.drawn().then(probe);
  // After a start offline no timers are set; followConnectivity sends the work once there is a
  // connection.
  if (connectivity.isOnline()) catchUpLater();
};
