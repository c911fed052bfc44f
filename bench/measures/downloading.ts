/*
 * Starts a slow download of a season and watches what it costs while it runs. The account first
 * gets documents of three more devices, so that the app has others to look after. The work on the
 * title's page is the base for an equally long stretch on the downloads screen, where requests and
 * changed elements are counted, too. The order matters: one download has to go on through both
 * stretches.
 */
import { connect } from "../../server/testing/connect";
import { createMeter } from "../createMeter";
import type { Measure } from "../Measure";

const OTHER_DEVICES = 3;
/**
 * For 20 s the limit below allows looks at 0, 10 and 20 s, each of 1 + 2 × 3 = 7 requests: 21 in
 * all. Times 1.2 that is 25.2, so 25 still pass and 26 don't.
 */
const SECONDS = 20;
const KILOBYTES_A_SECOND = 250;

/** The index of the devices, and two documents of each, every ten seconds. */
const MOST_REQUESTS = (SECONDS / 10 + 1) * (1 + 2 * OTHER_DEVICES);

/** The page's elements that change within some time, and all that there are. */
const watchElements = (seconds: number) =>
  new Promise<{ changed: number; all: number }>((done) => {
    const changed = new Set<Node>();
    const observer = new MutationObserver((changes) => {
      // Only elements make up the total, so a changed text counts for the element around it, and
      // the set counts that once however often it changes.
      for (const { target } of changes) changed.add(target.nodeType === Node.TEXT_NODE ? target.parentNode! : target);
    });
    observer.observe(document.body, { subtree: true, childList: true, characterData: true, attributes: true });
    setTimeout(() => done({ changed: changed.size, all: document.querySelectorAll("*").length }), seconds * 1000);
  });

/** A film that arrives redraws its progress, and leaves the rest of the app and the server alone. */
export const measure: Measure = async (stage) => {
  const { page, server, signIn, close } = await stage.open();
  const open = (place: string) =>
    page.evaluate((hash) => {
      // A new hash leaves the document loaded, and with it what the app has under way there.
      location.hash = hash;
    }, place);
  try {
    const { call, read, userId } = await connect(server, "Ada", "desk");
    const write = (id: string, CustomPrefs: object) =>
      call(`/DisplayPreferences/${id}?userId=${userId}&client=velmoria-web`, {
        body: { Id: id, Client: "velmoria-web", CustomPrefs },
      });
    const devices = Array.from({ length: OTHER_DEVICES }, (_, place) => ({ id: `device-${place}`, addedAt: 1 }));
    await write("velmoria-dl-index", { devices: JSON.stringify(devices) });
    for (const { id } of devices) {
      const device = { id, name: id, platform: "web", lastSeen: Date.now(), acceptsRequests: true };
      await write(`velmoria-dl-${id}`, { device: JSON.stringify(device), items: "[]" });
    }
    // Both stretches and the pause between them take at least 43 s, in which a stream at this pace
    // brings about 10,750 KB.
    server.control.fault({ path: "/Videos/*/stream*", pace: KILOBYTES_A_SECOND });

    await signIn();
    const { Items } = await read(`/Users/${userId}/Items?Recursive=true&IncludeItemTypes=Series&SearchTerm=Ashgrove`);
    await open(`#/title/${Items[0].Id}`);
    await page.getByRole("button", { name: "Download Season 1" }).click();
    await page.getByTestId("start-download").click();
    const meter = await createMeter(page);
    await page.getByTestId("download-picker").waitFor({ state: "detached" });
    const workHere = await meter.workMs(() => page.waitForTimeout(SECONDS * 1000));

    await open("#/downloads");
    await page.getByText(/MB\/S/).first().waitFor();
    // What the screen loads by itself has arrived.
    await page.waitForTimeout(3000);
    // Taken after the pause, so that the screen's own loading isn't in the difference.
    const before = server.requests().length;
    let elements = { changed: 0, all: 0 };
    const work = await meter.workMs(async () => {
      elements = await page.evaluate(watchElements, SECONDS);
    });
    return [
      {
        what: `Requests in ${SECONDS} s of a download, with ${OTHER_DEVICES} more devices`,
        value: server.requests().length - before,
        beside: "a look at each of them every 10 s",
        base: MOST_REQUESTS,
        unit: "requests",
        // Every minute, it also looks whether others have asked for something.
        most: 1.2,
      },
      {
        what: "Elements of the downloads screen that change meanwhile",
        value: elements.changed,
        beside: "all of them",
        base: elements.all,
        unit: "",
        most: 0.1,
      },
      {
        what: "Work on the downloads screen meanwhile",
        value: work,
        beside: "on a title's page",
        base: workHere,
        unit: "ms",
        most: 3,
      },
    ];
  } finally {
    await close();
  }
};
