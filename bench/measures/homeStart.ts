/*
 * Times how long home's first row takes to show its pictures, and holds that against a bare page
 * given the same requests and pictures. `open` notes what the app asked for up to that moment, and
 * `bare.hold` gets it before the bare page is opened, so each app visit has to come before its
 * bare one. A run gives one time for each of the four cases, and their medians are compared.
 */
import type { Page } from "@playwright/test";
import type { Measure } from "../Measure";
import { median } from "../median";
import { type BareContent, serveBarePage } from "../serveBarePage";

const RUNS = 9;
/** A server reached from elsewhere, over a home's connection. */
const CONNECTION = {
  offline: false,
  latency: 20,
  downloadThroughput: 50e6 / 8,
  uploadThroughput: 10e6 / 8,
};

/** When the first part of the page that matches has all of its pictures in view. */
const shownAt = (page: Page, part: string) =>
  page.evaluate(
    (part) =>
      new Promise<{ ms: number; pictures: string[] }>((done) => {
        const look = () => {
          const pictures = [...(document.querySelector(part)?.querySelectorAll("img") ?? [])].filter((picture) => {
            const { left, right } = picture.getBoundingClientRect();
            return left < innerWidth && right > 0;
          });
          // Without the check for none, `some` would find nothing incomplete in an empty list, and
          // the time would be taken before the row exists. A picture that failed is complete, too,
          // and doesn't hold up the end.
          if (pictures.length === 0 || pictures.some(({ complete }) => !complete)) return requestAnimationFrame(look);
          // This clock starts with the page's navigation, so no start time has to be subtracted.
          done({ ms: performance.now(), pictures: pictures.map(({ src }) => src) });
        };
        look();
      }),
    part,
  );

/** Home is there about as soon as its requests allow. */
export const measure: Measure = async (stage) => {
  const { page, server, url, signIn, close } = await stage.open();
  const bare = await serveBarePage();
  const devtools = await page.context().newCDPSession(page);
  const times = { cold: [] as number[], bareCold: [] as number[], warm: [] as number[], bareWarm: [] as number[] };

  let asked: BareContent["requests"] = [];
  let pictures: string[] = [];
  page.on("request", (request) => {
    if (request.isNavigationRequest()) return;
    if (request.resourceType() === "image") return void pictures.push(request.url());
    const headers = request.url().startsWith(server.url) ? request.headers() : {};
    asked.push({ url: request.url(), method: request.method(), headers, body: request.postData() ?? undefined });
  });

  const open = async (address: string) => {
    await page.goto("about:blank");
    asked = [];
    pictures = [];
    // `commit` returns before the page has loaded, so that the look at its pictures starts early.
    await page.goto(address, { waitUntil: "commit" });
    const shown = await shownAt(page, address === url ? "[data-testid^='row-']" : "body");
    // Picked out before the pause, so that what the app asks for after its first row isn't put on
    // the bare page.
    const content = { requests: asked.filter(({ url }) => !url.startsWith(bare.url)), pictures: shown.pictures };
    await page.waitForTimeout(1500);
    return { ms: shown.ms, content };
  };
  // Local storage and cookies stay as they are, since the next `open` still waits for the rows of
  // a signed-in home.
  const forget = async () => {
    await devtools.send("Network.clearBrowserCache");
    for (const origin of [url, bare.url]) {
      await devtools.send("Storage.clearDataForOrigin", { origin, storageTypes: "indexeddb,cache_storage" });
    }
  };

  try {
    await signIn();
    await page.waitForTimeout(3000);
    await devtools.send("Network.enable");
    await devtools.send("Network.emulateNetworkConditions", CONNECTION);
    for (let run = 0; run < RUNS; run++) {
      await forget();
      const cold = await open(url);
      // Browsers compile a page's code for good on the second visit.
      await open(url);
      const warm = await open(url);
      await forget();
      bare.hold(cold.content);
      const bareCold = await open(bare.url);
      bare.hold(warm.content);
      const bareWarm = await open(bare.url);
      times.cold.push(cold.ms);
      times.warm.push(warm.ms);
      times.bareCold.push(bareCold.ms);
      times.bareWarm.push(bareWarm.ms);
    }
  } finally {
    await close();
    await bare.close();
  }

  const result = (what: string, value: number[], base: number[]) => ({
    what: `From opening the page to home's first row, ${what}`,
    value: median(value),
    beside: "a bare page with its requests and pictures",
    base: median(base),
    unit: "ms",
    most: 2,
  });
  return [result("first visit", times.cold, times.bareCold), result("next visit", times.warm, times.bareWarm)];
};
