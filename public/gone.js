// Left behind as `sw.js` where the app has gone from an address: it ends the old service worker, which would open the app
// there for ever.
addEventListener("install", () => skipWaiting());

addEventListener("activate", (event) => {
  const leave = async () => {
    await registration.unregister();
    // Others of the same host keep theirs.
    const names = await caches.keys();
    await Promise.all(names.filter((name) => name.endsWith(registration.scope)).map((name) => caches.delete(name)));
    for (const page of await clients.matchAll({ type: "window" })) await page.navigate(page.url);
  };
  event.waitUntil(leave());
});
