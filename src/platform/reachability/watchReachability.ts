import type { Reachability } from "./types";
import { watchRequests } from "./watchRequests";

/** A page that is still there after so long has not been left: a link opened another app, or a prompt was declined. */
const LEAVING_MS = 3000;

/** Keeps the flag true to whether the server can be reached, as the page's requests and its browser tell. */
export const watchReachability = (server: Reachability) => {
  let leavingUntil = 0;
  const check = watchRequests(server, {
    isConnected: () => navigator.onLine,
    isLeaving: () => Date.now() < leavingUntil,
  });

  addEventListener("beforeunload", () => {
    leavingUntil = Date.now() + LEAVING_MS;
  });
  addEventListener("pagehide", () => {
    leavingUntil = Number.POSITIVE_INFINITY;
  });
  addEventListener("pageshow", () => {
    leavingUntil = 0;
  });
  addEventListener("online", check);
  addEventListener("offline", () => server.connectivity.setOnline(false));
};
