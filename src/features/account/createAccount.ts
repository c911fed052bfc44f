/*
 * Puts together the parts that deal with sign-in, profiles and the features of a server. One probe
 * and one PIN gate are created here and shared by the session and profile operations, so both work
 * with the same instances. Nothing is started by the call itself: that waits for start, which gets
 * the same probe and the same offline work.
 */
import type { Connectivity } from "../../platform/connectivity";
import type { PageStorage } from "../../platform/storage/types";
import type { SessionServices } from "../../session/createSessionServices";
import type { SourceContext } from "../../source/SourceContext";
import { createFeatureProbe, type FeatureProbeOptions } from "./createFeatureProbe";
import { createPinGate } from "./createPinGate";
import { createProfilesApi } from "./createProfilesApi";
import { createProfileWipe, type OwnedData } from "./createProfileWipe";
import { createSessionApi } from "./createSessionApi";
import type { SignInOptions } from "./createSignIn";
import { type OfflineWork, sendOfflineWork } from "./offlineWork";
import { refreshIdentity } from "./refreshIdentity";
import { startSession } from "./startSession";

export type AccountOptions = FeatureProbeOptions & {
  services: SessionServices;
  connectivity: Connectivity;
  pageStorage?: PageStorage;
  offlineWork?: readonly OfflineWork[];
  ownedData?: readonly OwnedData[];
  onNewAccount?: SignInOptions["onNewAccount"];
};

/** Who uses the app, and what their server offers. */
export const createAccount = (
  context: SourceContext,
  {
    services,
    connectivity,
    pageStorage,
    offlineWork = [],
    ownedData,
    onNewAccount = async () => {},
    ...features
  }: AccountOptions,
) => {
  const { sessionStore, capabilities } = services;
  // Gets whatever options are left after the named ones are taken out, so a new probe option
  // passes through without a change here.
  const probe = createFeatureProbe(context, services, features);
  const pinGate = createPinGate(services);
  const forgetProfileData = createProfileWipe({ queryStore: context.queryStore, pageStorage, ownedData });
  return {
    sessionApi: createSessionApi(context, services, { pinGate, probe, onNewAccount }),
    profilesApi: createProfilesApi(context, services, {
      pinGate,
      probe,
      // The same list goes to start, so work added to the options is covered in both places.
      sendUnsent: () => sendOfflineWork(offlineWork),
      forgetProfileData,
    }),
    /** Asks the session's server anew what it offers, and to whom. */
    refreshFeatures() {
      services.forgetViews();
      // The address is read at the time of the call, so a change of server since the account was
      // created is respected.
      capabilities.refreshCapabilities(sessionStore.getState().serverUrl);
      probe();
      // Not awaited, and a failure is ignored: refreshing the features doesn't depend on it.
      refreshIdentity(services).catch(() => {});
    },
    /** To be called once, when the Source is complete. */
    start: () => startSession({ context, services, probe, connectivity, offlineWork, pageStorage }),
  };
};
