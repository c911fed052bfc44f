import { type BrowserContext, test as base, expect, type Page } from "@playwright/test";
import { serveApp } from "../scripts/serveApp";
import { createSampleServer, type SampleServer } from "../server/createSampleServer";
import { drawPicture } from "../server/items/drawPicture";
import { PLUGIN_REPOSITORY } from "../server/setup/plugins";
import { keepSignIn } from "./keepSignIn";

export type Build = "browser" | "tizen" | "device" | "development";

type Options = {
  /** What the sample server is like; see its README. */
  scene: string;
  build: Build;
};

type Fixtures = Options & {
  server: SampleServer;
  /** Opens the app at home. Tests about signing in fill in the form themselves. */
  signIn: (user?: string) => Promise<void>;
  /** The app in another browser, at home, as if on another device. */
  openAnother: (user?: string) => Promise<Page>;
};

type WorkerFixtures = {
  addressOf: (build: Build) => Promise<string>;
  /** Sign-ins that were made once, and are handed to the tests after. */
  signIns: Map<string, Awaited<ReturnType<typeof keepSignIn>>>;
};

const offerServer = async (page: Page, server: SampleServer) => {
  await page.route("**/config.js", (route) =>
    route.fulfill({
      contentType: "text/javascript",
      body: `window.VELMORIA_CONFIG = ${JSON.stringify({ server: server.url, pluginRepository: PLUGIN_REPOSITORY })};`,
    }),
  );
  // Posters of titles that the server lacks come from elsewhere, where no test goes.
  await page.route("https://image.tmdb.org/**", async (route) => {
    const { type, bytes } = await drawPicture(route.request().url().split("/").at(-1)!, { acceptsWebp: true });
    await route.fulfill({ contentType: type, body: bytes });
  });
};

/** The app in a real browser, each test with a sample server of its own. */
export const test = base.extend<Fixtures, WorkerFixtures>({
  scene: ["plugin", { option: true }],
  build: ["browser", { option: true }],

  addressOf: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names of the fixtures from here
    async ({}, use) => {
      const served = new Map<Build, ReturnType<typeof serveApp>>();
      await use(async (build) => {
        if (!served.has(build)) served.set(build, serveApp(build));
        return (await served.get(build)!).url;
      });
      for (const app of served.values()) await (await app).close();
    },
    { scope: "worker" },
  ],

  // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names of the fixtures from here
  signIns: [async ({}, use) => use(new Map()), { scope: "worker" }],

  baseURL: async ({ addressOf, build }, use) => use(await addressOf(build)),

  server: async ({ scene }, use) => {
    const server = await createSampleServer({ scene });
    await use(server);
    await server.close();
  },

  page: async ({ page, server }, use) => {
    await offerServer(page, server);
    await use(page);
  },

  openAnother: async ({ browser, server, baseURL }, use) => {
    const opened: BrowserContext[] = [];
    await use(async (user = "Ada") => {
      const context = await browser.newContext({ baseURL, serviceWorkers: "block" });
      opened.push(context);
      const page = await context.newPage();
      await offerServer(page, server);
      await page.goto("./");
      await fillSignIn(page, user, user.toLowerCase());
      await expect(page.getByTestId("home-screen")).toBeVisible();
      return page;
    });
    for (const context of opened) await context.close();
  },

  signIn: async ({ page, context, server, signIns, build, scene }, use) =>
    use(async (user = "Ada") => {
      const name = [build, scene, user].join();
      const handOver = signIns.get(name);
      // A page that is open already may still note that nobody is signed in.
      if (handOver) await page.goto("about:blank");
      await handOver?.(context, server);
      await page.goto("./");
      if (!handOver) await fillSignIn(page, user, user.toLowerCase());
      await expect(page.getByTestId("home-screen")).toBeVisible();
      if (!handOver) signIns.set(name, await keepSignIn(context, server));
    }),
});

export const fillSignIn = async (page: Page, user: string, password: string) => {
  // On a device's television, the field stands in a frame of the same name.
  await page.getByLabel("Username").last().fill(user);
  // Whoever has pressed a key keeps the focus, however late the page gives its first one.
  await page.getByLabel("Username").last().press("Tab");
  await page.getByLabel("Password").last().fill(password);
  await page.getByTestId("sign-in").click();
};

export { expect };
