import { useLayoutEffect } from "react";
import { AppState, Platform } from "react-native";
import { APP_VERSION } from "../../lib/buildIdentity";
import { listenToPage } from "../../platform/page";
import type { UsageReport } from "../../source/contract/usage";
import { useSession } from "../../source/hooks/useSession";
import { personOf } from "../../source/personOf";
import { useSource } from "../../source/SourceProvider";
import { untracked } from "../../source/trackedSource";
import { nativeTV } from "../../ui/metrics/platform";
import { setActiveCounter } from "./count";
import { createUsageCounter } from "./createUsageCounter";

const SEND_EVERY_MS = 300_000;

const platform = (): UsageReport["platform"] => {
  if (nativeTV()) return "tv";
  return Platform.OS === "android" || Platform.OS === "ios" ? Platform.OS : "web";
};

/** Whenever the app is put aside, which may be the last that it hears. */
const watchLeaving = (leave: () => void) => {
  const state = AppState.addEventListener("change", (now) => now !== "active" && leave());
  const stopListening = listenToPage("pagehide", leave);
  return () => {
    state.remove();
    stopListening();
  };
};

/** Counts for whoever is signed in, if they agreed and their server takes it. */
export const useUsageCounter = () => {
  const source = useSource();
  const person = personOf(useSession());

  // Before the effects of the screens below, which count themselves.
  useLayoutEffect(() => {
    const { privacyChoice } = source;
    if (!person || !privacyChoice) return;
    const counter = createUsageCounter({
      loadConsent: async () => (await privacyChoice.read()).usageCounts === "on",
      isOffered: () => source.features.usageCounts,
      // No screen waits for this.
      send: (events) => untracked(source).sendUsage({ appVersion: APP_VERSION, platform: platform(), events }),
    });
    const timer = setInterval(counter.flush, SEND_EVERY_MS);
    const stopWatching = watchLeaving(counter.flush);
    const unsubscribe = source.subscribe(counter.check);
    setActiveCounter(counter);
    return () => {
      setActiveCounter(undefined);
      unsubscribe();
      stopWatching();
      clearInterval(timer);
      counter.stop();
    };
  }, [source, person]);
};
