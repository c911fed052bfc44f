import { clientsClaim } from "workbox-core";
import { cleanupOutdatedCaches, precacheAndRoute } from "workbox-precaching";
import { registerRoute } from "workbox-routing";
import { NetworkFirst } from "workbox-strategies";

// The service worker: it keeps the app's own files on the device, so that the page opens without a connection.

type Route = { condition: { requestDestination: string }; source: "network" };

type InstallEvent = Event & {
  waitUntil(done: Promise<unknown>): void;
  addRoutes?(routes: Route): Promise<void>;
};

/** What a worker has and a page lacks. */
type Worker = {
  /** The files of the build, which puts their list here. */
  __WB_MANIFEST: Parameters<typeof precacheAndRoute>[0];
  skipWaiting(): Promise<void>;
  addEventListener(event: "install", listener: (event: InstallEvent) => void): void;
  addEventListener(event: "message", listener: (event: MessageEvent<{ type?: string } | undefined>) => void): void;
};
declare const self: Worker;

// The page that brought it has its other files from it, too, once the connection is gone.
clientsClaim();
cleanupOutdatedCaches();
precacheAndRoute(self.__WB_MANIFEST, { ignoreURLParametersMatching: [/./] });

// Where the host says nothing, the page would wait for its settings for ever.
const settings = new NetworkFirst({ fetchOptions: { cache: "no-cache" }, networkTimeoutSeconds: 3 });
registerRoute(({ url, sameOrigin }) => sameOrigin && url.pathname.endsWith("/config.js"), settings);

/**
 * What the page asks for by its code is none of the app's files. So it goes past the worker, which needn't wake for it,
 * where the browser can do that. Chromium can, and has to: it hands what a worker leaves alone back to the page, which may
 * be gone by then, and its last words with it, such as where a film was left.
 */
const PAST_THE_WORKER: Route = { condition: { requestDestination: "" }, source: "network" };

self.addEventListener("install", (event) => {
  void event.addRoutes?.(PAST_THE_WORKER);
  // A first visit has read the settings before there was anything to keep them.
  event.waitUntil(settings.handle({ event, request: new Request("./config.js") }).catch(() => {}));
});

// A newer build waits until the page lets it take over.
self.addEventListener("message", ({ data }) => {
  if (data?.type === "SKIP_WAITING") void self.skipWaiting();
});
