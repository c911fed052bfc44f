import { test as base, expect, type Page } from "@playwright/test";
import { serveApp } from "../scripts/serveApp";

type Fixtures = {
  /** Opens home as the form stands, which is as an administrator. */
  enter: () => Promise<void>;
};

/** What the page asks for beyond its own host, and all that fails there. */
const watch = (page: Page, ownAddress: string) => {
  const faults: string[] = [];
  page.on("request", (request) => {
    const url = request.url();
    if (!url.startsWith(ownAddress) && !/^(data|blob):/.test(url)) faults.push(`asked elsewhere: ${url}`);
  });
  page.on("response", (response) => {
    if (response.status() >= 400) faults.push(`${response.status()}: ${response.url()}`);
  });
  page.on("pageerror", (error) => faults.push(error.message));
  page.on("console", (message) => message.type() === "error" && faults.push(message.text()));
  return faults;
};

/** The app over built-in data. A test fails if it asks anybody else, or for what isn't there. */
export const test = base.extend<Fixtures, { address: string }>({
  address: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names of the fixtures from here
    async ({}, use) => {
      const app = await serveApp("demo");
      await use(app.url);
      await app.close();
    },
    { scope: "worker" },
  ],

  baseURL: async ({ address }, use) => use(address),

  page: async ({ page, address }, use) => {
    const faults = watch(page, address);
    await use(page);
    expect(faults).toEqual([]);
  },

  enter: async ({ page }, use) =>
    use(async () => {
      await page.goto("./");
      await page.getByLabel("Password").press("Enter");
      await expect(page.getByTestId("home-screen")).toBeVisible();
    }),
});

export { expect };
