/*
 * Checks what the app's service worker does when the host is offline, silent, changed or gone.
 * Most tests load the app, wait with `keepsFiles` until a worker is active, change the host and
 * then load again. Where files have to change, the app is served from a temporary copy of
 * `dist/browser`, which must have been built beforehand. A host that replaces another takes over
 * the same port, because a worker and its caches belong to one origin. The last test turns to the
 * film's place, which must be reported as the page is left.
 */
import { appendFile, cp, mkdir, mkdtemp, readFile, rename, rm, writeFile } from "node:fs/promises";
import { createServer as createProxy } from "node:http";
import { type AddressInfo, createServer } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { serveApp } from "../scripts/serveApp";
import { expect, fillSignIn, test } from "./fixtures";
import { playhead, reports, resumeFilm } from "./playing";

// With workers blocked, `navigator.serviceWorker.ready` would never resolve and `keepsFiles` would
// wait until the test ran out of time.
test.use({ serviceWorkers: "allow" });

/**
 * Runs inside the page, so it can't use anything from the test around it. `ready` resolves only
 * once a worker is active, which makes this a wait more than a question.
 */
const keepsFiles = () => navigator.serviceWorker.ready.then(({ active }) => active !== null);

test("the page opens without a connection once it has been open", async ({ page, context, baseURL }) => {
  await page.goto("./");
  expect(await page.evaluate(keepsFiles)).toBe(true);
  await context.setOffline(true);
  // The query differs from the first visit, so this is a real load and not a mere change of hash.
  // The worker has to answer it although it never saw this address.
  await page.goto(`${baseURL}?from=a-link#/movies`);
  await page.reload();
  await expect(page.getByRole("textbox", { name: "Username" })).toBeVisible();
});

test("the page opens though its host has fallen silent", async ({ page, server }) => {
  const app = await serveApp("browser", { server: server.url });
  // It accepts connections and never replies. Unlike being offline, where a request fails at once,
  // this leaves the page's requests hanging.
  const silent = createServer();
  try {
    await page.goto(app.url);
    expect(await page.evaluate(keepsFiles)).toBe(true);
    await app.close();
    // The app's server is closed first, since two can't listen on one port. On another port the
    // page would have neither worker nor cache.
    await new Promise<void>((resolve) => silent.listen(Number(new URL(app.url).port), "127.0.0.1", resolve));
    // Waits only until the answer begins; the load event could be held up by a request that the
    // host never answers.
    await page.reload({ waitUntil: "commit" });
    await expect(page.getByRole("textbox", { name: "Username" })).toBeVisible();
  } finally {
    silent.close();
  }
});

test("a proxy that wants people to sign in gets to ask them", async ({ page, server }) => {
  const app = await serveApp("browser", { server: server.url });
  // Whatever is asked for is sent to the login page by a 302, the worker's own script included.
  const proxy = createProxy((request, response) => {
    if (request.url === "/login") return response.setHeader("Content-Type", "text/html").end("Who goes there?");
    response.writeHead(302, { Location: "/login" }).end();
  });
  try {
    await page.goto(app.url);
    await fillSignIn(page, "Ada", "ada");
    await expect(page.getByTestId("home-screen")).toBeVisible();
    expect(await page.evaluate(keepsFiles)).toBe(true);
    await app.close();
    await new Promise<void>((resolve) => proxy.listen(Number(new URL(app.url).port), "127.0.0.1", resolve));
    server.control.proxy({ signIn: true });
    await page.reload();
    // The button belongs to the app, so the reload was still answered from kept files. The step
    // after it must go past the worker to the host, or the login page would never be seen.
    await page.getByTestId("offline-sign-in").click();
    await expect(page.getByText("Who goes there?")).toBeVisible();
  } finally {
    proxy.close();
  }
});

test("the first visit leads on without a connection, also to pages that weren't opened before", async ({
  page,
  context,
  signIn,
}) => {
  await signIn();
  // An active worker isn't enough: a page that loaded before it stays outside its control until
  // the worker claims it. This test doesn't reload, so it waits for that.
  await expect.poll(() => page.evaluate(() => navigator.serviceWorker.controller !== null)).toBe(true);
  await context.setOffline(true);
  await page.goto("./#/downloads");
  await expect(page.getByRole("heading", { name: "Downloads" })).toBeVisible();
});

test("a newer build offers itself, and opens when it is taken", async ({ page, context, server }) => {
  const folder = await mkdtemp(join(tmpdir(), "velmoria-"));
  await cp("dist/browser", folder, { recursive: true });
  // A folder below the app's own address also lies within the worker's reach. The worker must let
  // it through and not answer with the app's page.
  await mkdir(join(folder, "notes"));
  await writeFile(join(folder, "notes/index.html"), "Another program of the same host");
  const app = await serveApp(folder, { server: server.url });
  try {
    await page.goto(app.url);
    await page.getByRole("textbox", { name: "Username" }).fill("Ada");
    await page.getByRole("textbox", { name: "Password" }).fill("ada");
    await page.getByTestId("sign-in").click();
    await expect(page.getByTestId("home-screen")).toBeVisible();
    expect(await page.evaluate(keepsFiles)).toBe(true);

    await page.goto(`${app.url}notes/`);
    await expect(page.getByText("Another program")).toBeVisible();
    await page.goto(app.url);
    await expect(page.getByTestId("home-screen")).toBeVisible();

    // Browsers compare the worker's script byte by byte, so one more comment is enough to make it
    // a new build.
    await appendFile(join(folder, "sw.js"), "\n// a newer build");
    await page.reload();
    await page.getByTestId("update-later").click();
    // Only the hash changes here and on the way back, without a load, so a banner that was put off
    // has to stay away.
    await page.goto(`${app.url}#/profiles`);
    await page.goBack();
    await expect(page.getByTestId("home-screen")).toBeVisible();
    await expect(page.getByTestId("update-banner")).toBeHidden();

    // A second tab keeps the old build at work, and a reload past the cache leaves the page without any.
    await (await context.newPage()).goto(app.url);
    await (await context.newCDPSession(page)).send("Page.reload", { ignoreCache: true });
    await page.getByTestId("update-reload").click();
    await expect(page.getByTestId("update-banner")).toBeHidden();
    await expect(page.getByTestId("home-screen")).toBeVisible();
    // A worker that still waited would mean that the page was reloaded with the old build. No
    // registration and no waiting worker both give null.
    expect(
      await page.evaluate(async () => (await navigator.serviceWorker.getRegistration())?.waiting ?? null),
    ).toBeNull();
  } finally {
    await app.close();
    await rm(folder, { recursive: true });
  }
});

test("once its host has taken the app away, it opens there no more", async ({ page }) => {
  const folder = await mkdtemp(join(tmpdir(), "velmoria-"));
  await cp("dist/browser", folder, { recursive: true });
  const app = await serveApp(folder);
  try {
    await page.goto(app.url);
    expect(await page.evaluate(keepsFiles)).toBe(true);
    await writeFile(join(folder, "index.html"), "Something else");
    // The rename puts `gone.js` in the place of the worker's script, where the browser looks for
    // updates. One reload must then be enough to show the host's new page and leave no caches
    // behind.
    await rename(join(folder, "gone.js"), join(folder, "sw.js"));
    await page.reload();
    await expect(page.getByText("Something else")).toBeVisible();
    expect(await page.evaluate(() => caches.keys())).toEqual([]);
  } finally {
    await app.close();
    await rm(folder, { recursive: true });
  }
});

test("an update that is copied only in part waits until it is whole", async ({ page }) => {
  const folder = await mkdtemp(join(tmpdir(), "velmoria-"));
  await cp("dist/browser", folder, { recursive: true });
  const app = await serveApp(folder);
  // Asks for an update and returns the new worker's first state after installing: "installed" if
  // it has all its files, "redundant" if it failed. The listener is added before `update()` so
  // that the event can't slip by.
  const update = () =>
    page.evaluate(async () => {
      const registration = await navigator.serviceWorker.ready;
      const found = new Promise((resolve) => registration.addEventListener("updatefound", resolve, { once: true }));
      await registration.update();
      await found;
      const worker = registration.installing!;
      await new Promise((resolve) => worker.addEventListener("statechange", resolve, { once: true }));
      return worker.state;
    });
  try {
    await page.goto(app.url);
    expect(await page.evaluate(keepsFiles)).toBe(true);
    const worker = await readFile(join(folder, "sw.js"), "utf8");
    // Takes the real name of one file from the worker's text and puts a name in its place that the
    // folder doesn't have yet.
    const [file = ""] = /assets\/AdminTab-[\w-]+\.js/.exec(worker) ?? [];
    await writeFile(join(folder, "sw.js"), worker.replace(file, "assets/newer.js"));
    // The host has its page for whatever is missing.
    expect(await update()).toBe("redundant");
    // Completes the copy without touching `sw.js`. The failed worker wasn't kept, so the same
    // script counts as new and is tried again.
    await rename(join(folder, file), join(folder, "assets/newer.js"));
    expect(await update()).toBe("installed");
  } finally {
    await app.close();
    await rm(folder, { recursive: true });
  }
});

test("a film's place is told when people leave for another site", async ({ context, server }) => {
  const app = await serveApp("browser", { server: server.url });
  const elsewhere = createProxy((_request, response) => response.end("Elsewhere"));
  // Port 0 lets the system choose a free one, which is read back when the address is built.
  await new Promise<void>((resolve) => elsewhere.listen(0, "127.0.0.1", resolve));
  // The last requests of a page that tests answer for would be lost with it.
  const page = await context.newPage();
  try {
    await page.goto(app.url);
    await fillSignIn(page, "Ada", "ada");
    const stops = () => reports(server).filter(({ event }) => event === "stop").length;
    // Every other one was lost.
    for (let times = 1; times <= 4; times += 1) {
      await expect(page.getByTestId("home-screen")).toBeVisible();
      await expect.poll(() => page.evaluate(() => navigator.serviceWorker.controller !== null)).toBe(true);
      await resumeFilm(page, server);
      // A place beyond 120 shows that the film has taken up where it was left and hasn't begun at
      // 0.
      await expect.poll(() => playhead(page)).toBeGreaterThan(120);
      // A page that comes back may tell once more what it didn't hear to be taken.
      const before = stops();
      await page.goto(`http://localhost:${(elsewhere.address() as AddressInfo).port}/`);
      await expect.poll(stops).toBeGreaterThan(before);
      await page.goto(app.url);
    }
  } finally {
    elsewhere.close();
    await app.close();
  }
});
