import { doesWithoutWorker, UPDATE_READY_EVENT } from "../navigation/waitingBuild";

/** Lets the page open without a connection, and tells when a newer build waits to take over. */
export const registerServiceWorker = async () => {
  if (!("serviceWorker" in navigator) || __VELMORIA_TIZEN__ || __VELMORIA_DEVELOPMENT__ || doesWithoutWorker()) return;
  try {
    const registration = await navigator.serviceWorker.register("./sw.js");
    const tellWaiting = () => {
      if (registration.waiting && navigator.serviceWorker.controller) dispatchEvent(new Event(UPDATE_READY_EVENT));
    };
    const follow = () => registration.installing?.addEventListener("statechange", tellWaiting);
    tellWaiting();
    // Where the page is slow to start, the browser has found the newer build before this asks.
    follow();
    registration.addEventListener("updatefound", follow);
  } catch {
    // Without it the app needs a connection to open, as in any private window.
  }
};
