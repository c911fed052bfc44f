import { AppState } from "react-native";
import { inBackground } from "../inBackground";
import type { Reachability } from "./types";
import { watchRequests } from "./watchRequests";

/** Phones and televisions tell nothing of their connection, but requests do. In the background the system ends them. */
export const watchReachability = (server: Reachability) => {
  const check = watchRequests(server, { isConnected: () => true, isLeaving: inBackground });
  let wasAway = false;
  AppState.addEventListener("change", () => {
    if (wasAway && !inBackground()) check();
    wasAway = inBackground();
  });
};
