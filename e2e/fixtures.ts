import { test as base, expect, type Page } from "@playwright/test";
import { serveApp } from "../scripts/serveApp";
import { createSampleServer } from "../server/createSampleServer";

type SampleServer = Awaited<ReturnType<typeof createSampleServer>>;
export type Build = "browser" | "tizen" | "device" | "development";

type Options = {
  /** What the sample server is like; see its README. */
  scene: string;
  build: Build;
};

type Fixtures = Options & { server: SampleServer; signIn: (user?: string) => Promise<void> };

type WorkerFixtures = { addressOf: (build: Build) => Promise<string> };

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

  baseURL: async ({ addressOf, build }, use) => use(await addressOf(build)),

  server: async ({ scene }, use) => {
    const server = await createSampleServer({ scene });
    await use(server);
    await server.close();
  },

  page: async ({ page, server }, use) => {
    await page.route("**/config.js", (route) =>
      route.fulfill({
        contentType: "text/javascript",
        body: `window.VELMORIA_CONFIG = ${JSON.stringify({ server: server.url })};`,
      }),
    );
    await use(page);
  },

  signIn: async ({ page }, use) =>
    use(async (user = "Ada") => {
      await page.goto("./");
      await fillSignIn(page, user, user.toLowerCase());
      await expect(page.getByTestId("home-screen")).toBeVisible();
    }),
});

export const fillSignIn = async (page: Page, user: string, password: string) => {
  await page.getByLabel("Username").fill(user);
  await page.getByLabel("Password").fill(password);
  await page.getByTestId("sign-in").click();
};

export { expect };
