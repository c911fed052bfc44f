import { chromium } from "@playwright/test";
import { fillSignIn } from "../e2e/fixtures";
import config from "../playwright.config";
import { serveApp } from "../scripts/serveApp";
import { createSampleServer } from "../server/createSampleServer";
import { takePhoto } from "./takePhoto";

type Options = {
  /** What the sample server is like; see its README. */
  scene?: string;
  build?: "browser" | "tizen" | "device";
};

const PICTURES = ["/Items/*/Images/**", "/Velmoria/Image/**"];

export type Stage = Awaited<ReturnType<typeof createStage>>;

/** The app in a real browser, over sample servers. */
export const createStage = async () => {
  const browser = await chromium.launch(config.use?.launchOptions);
  const photo = {
    status: 200,
    body: await takePhoto(browser),
    headers: { "Content-Type": "image/jpeg", "Cache-Control": "public, max-age=31536000, immutable" },
  };

  return {
    /** Opens the app in a window of its own, at the sign-in screen. */
    async open({ scene, build = "browser" }: Options = {}) {
      const server = await createSampleServer({ scene });
      for (const path of PICTURES) server.control.fault({ path, ...photo });
      const app = await serveApp(build, { server: server.url });
      const context = await browser.newContext({ serviceWorkers: "block" });
      // The compiler puts it around named functions, also those that run in a page.
      await context.addInitScript({ content: "globalThis.__name = (named) => named" });
      const page = await context.newPage();
      await page.goto(app.url);
      return {
        page,
        server,
        url: app.url,
        async signIn(user = "Ada") {
          await fillSignIn(page, user, user.toLowerCase());
          await page.getByTestId("home-screen").waitFor();
        },
        async close() {
          await context.close();
          await Promise.all([app.close(), server.close()]);
        },
      };
    },

    close: () => browser.close(),
  };
};
