import { createRequire } from "node:module";
import type { Page } from "@playwright/test";
import type { SampleServer } from "../../server/createSampleServer";
import { connect } from "../../server/testing/connect";
import { createMeter } from "../createMeter";
import type { Stage } from "../createStage";
import type { Measure } from "../Measure";
import { median } from "../median";
import { moving, watchPlay } from "../watchPicture";

const FEW = 20;
const ROUNDS = 8;
const STEPS = 20;
const STEP_PX = 60;
const FRAME_MS = 16;
const RUNS = 9;

/** The guide of all channels, or of as few as it is told. */
const openGuide = async (stage: Stage, few?: number) => {
  const { page, server, signIn, close } = await stage.open({ scene: "large" });
  if (few) {
    const { read } = await connect(server, "Cleo", "desk");
    const { Items } = await read(`/LiveTv/Channels?limit=${few}`);
    server.control.fault({ path: "/LiveTv/Channels", status: 200, body: { Items, TotalRecordCount: few } });
  }
  await signIn("Cleo");
  await page.evaluate(() => {
    location.hash = "#/live";
  });
  const guide = page.getByTestId("guide");
  await guide
    .getByRole("button", { name: /, Harbour One HD,/ })
    .first()
    .waitFor();
  const total = Number(await guide.getByRole("listitem").first().getAttribute("aria-setsize"));
  await page.mouse.move(700, 500);
  await page.waitForTimeout(1500);

  const meter = await createMeter(page);
  /** Scrolls down and up again. */
  const scroll = async () => {
    await page.bringToFront();
    return meter.workMs(async () => {
      for (const way of [1, -1]) {
        for (let step = 0; step < STEPS; step++) {
          await page.mouse.wheel(0, way * STEP_PX);
          await page.waitForTimeout(FRAME_MS);
        }
      }
    });
  };
  return { total, scroll, close };
};

const measureGuide = async (stage: Stage) => {
  const [few, all] = [await openGuide(stage, FEW), await openGuide(stage)];
  const work = { few: [] as number[], all: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    work.few.push(await few.scroll());
    work.all.push(await all.scroll());
  }
  await Promise.all([few.close(), all.close()]);
  return {
    what: `Scrolling the guide of ${all.total} channels by a frame`,
    value: median(work.all) / (2 * STEPS),
    beside: `of ${few.total}`,
    base: median(work.few) / (2 * STEPS),
    unit: "ms",
    // Twenty rows end within the view, where others go on below it and are painted, too.
    most: 2,
  };
};

/** Opens a channel as an app does, and answers where it plays. */
const openChannel = async (server: SampleServer) => {
  const { read, token } = await connect(server, "Ada", "desk");
  const { Items } = await read("/LiveTv/Channels?limit=1");
  const { MediaSources, PlaySessionId } = await read(`/Items/${Items[0].Id}/PlaybackInfo`, {
    body: { AutoOpenLiveStream: true },
  });
  const query = { MediaSourceId: MediaSources[0].Id, LiveStreamId: MediaSources[0].LiveStreamId, PlaySessionId };
  const address = `${server.url}/videos/${Items[0].Id}/master.m3u8?${new URLSearchParams({ ...query, ApiKey: token })}`;
  const close = () => read(`/LiveStreams/Close?liveStreamId=${query.LiveStreamId}`, { method: "POST" }).catch(() => {});
  return { address, close };
};

type Engine = new () => { loadSource(url: string): void; attachMedia(video: HTMLVideoElement): void };

/** No browser plays what a tuner sends by itself, so that the element has the engine to help it, and nothing else. */
const playBare = (page: Page, address: string) =>
  page.locator("video").evaluate((video: HTMLVideoElement, address) => {
    const startedAt = performance.now();
    const engine = new (globalThis as unknown as { Hls: Engine }).Hls();
    engine.loadSource(address);
    engine.attachMedia(video);
    return new Promise<number>((done) => {
      video.requestVideoFrameCallback(() => video.requestVideoFrameCallback((now) => done(now - startedAt)));
    });
  }, address);

const watchChannel = async (page: Page, url: string) => {
  await page.goto(`${url}#/live`);
  const channel = page.getByRole("link", { name: "Watch Harbour One HD" });
  await channel.waitFor();
  // As long as it takes to choose.
  await page.waitForTimeout(1500);
  await watchPlay(page);
  await channel.click();
  return moving(page);
};

const measureStart = async (stage: Stage) => {
  const { page, server, url, signIn, close } = await stage.open();
  const times = { app: [] as number[], bare: [] as number[] };
  try {
    await signIn("Cleo");
    for (let run = 0; run < RUNS; run++) {
      times.app.push(await watchChannel(page, url));

      // A page of the same address that holds nothing else.
      await page.goto(`${url}config.js`);
      await page.setContent("<video autoplay></video>");
      await page.addScriptTag({ path: createRequire(import.meta.url).resolve("hls.js/dist/hls.min.js") });
      const channel = await openChannel(server);
      times.bare.push(await playBare(page, channel.address));
      await channel.close();
    }
  } finally {
    await close();
  }
  return {
    what: "From a channel's key to a moving picture",
    value: median(times.app),
    beside: "a video element alone",
    base: median(times.bare),
    unit: "ms",
    most: 2,
  };
};

/** Many channels scroll like few, and the one that is chosen plays about as soon as a video element alone does. */
export const measure: Measure = async (stage) => [await measureGuide(stage), await measureStart(stage)];
