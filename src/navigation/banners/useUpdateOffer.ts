import { useCallback, useEffect, useState } from "react";
import { listenToPage } from "../../platform/page";
import { UPDATE_READY_EVENT, waitingBuild } from "../waitingBuild";

/** Whether a newer build of the page is to be offered. Who declines isn't asked again until the page loads anew. */
export const useUpdateOffer = () => {
  const [offer, setOffer] = useState<"none" | "made" | "declined">("none");

  useEffect(() => {
    const make = () => setOffer((now) => (now === "none" ? "made" : now));
    // The event may have come before this was drawn, or before the last reload.
    void waitingBuild().then((build) => build && make());
    return listenToPage(UPDATE_READY_EVENT, make);
  }, []);

  return { made: offer === "made", decline: useCallback(() => setOffer("declined"), []) };
};
