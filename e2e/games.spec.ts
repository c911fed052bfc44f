/*
 * Plays, saves and leaves games in a real browser and checks both ends: what the page shows and
 * what the sample server was sent. A test signs in, moves from place to place through the hash of
 * the address and waits until the game's screen has stopped loading. Some tests play the game
 * itself with held keys. Others call `replaceGame` before the game is opened, because a route
 * catches only later requests, and then talk to the app in messages, so that the test decides what
 * is saved and when. The two groups at the end run the builds for a television and a phone.
 */
import type { Page } from "@playwright/test";
import type { SampleServer } from "../server/createSampleServer";
import { expectOpenToAll } from "./expectOpenToAll";
import { expect, test } from "./fixtures";

/** The stars caught so far, in the latest save that the server was sent. */
const starsSaved = (server: SampleServer) => server.control.savedGame({ user: "Ada", rom: "starkeeper" })?.[5] ?? 0;

/** The address alone changes: the app goes on. */
const go = (page: Page, hash: string) =>
  page.evaluate((to) => {
    // A new hash also adds a step to the browser's history, which is what `goBack` and leaving a
    // game rely on later.
    location.hash = to;
  }, hash);

/**
 * The order matters: before the screen is there, no loading sign exists either, and the second
 * check alone would pass too early.
 */
const started = async (page: Page) => {
  await expect(page.getByTestId("game-screen")).toBeVisible();
  await expect(page.getByTestId("game-loading")).toHaveCount(0);
};

/**
 * The emulator sits two frames deep. Its focus is awaited because `page.keyboard` sends keys to
 * whatever has the focus, so an arrow pressed sooner would go to the app around the game.
 */
const play = async (page: Page, rest = "") => {
  await go(page, `#/games/play/rom/starkeeper${rest}`);
  await started(page);
  const emulator = page.frameLocator("[title='Star Keeper']").frameLocator("#game").locator("#game");
  await expect(emulator).toBeFocused();
};

/** The lamp flies to the right until something has come of it. */
const flyUntil = async (page: Page, happened: () => Promise<unknown>) => {
  // The key stays down for as long as `happened` takes, so the caller's own timeout decides how
  // long the flight may last.
  await page.keyboard.down("ArrowRight");
  await happened();
  await page.keyboard.up("ArrowRight");
};

/** The stars in the next save that this device sends. */
const nextStars = async (page: Page) => {
  // The wait is set up before the key goes down, or a save sent at once would be missed. The count
  // is read from the body of the request, at the same sixth byte that `starsSaved` reads, so it
  // doesn't matter whether the server has stored it yet.
  const sent = page.waitForRequest(/saves\/write\?.*kind=save/, { timeout: 60_000 });
  await flyUntil(page, () => sent);
  return (await sent).postDataBuffer()?.[5];
};

/** What was written of a game's saves, in the order of arrival. */
const kindsWritten = (server: SampleServer) =>
  server.requests().flatMap(({ url }) => /saves\/write\?.*kind=([\w-]+)/.exec(url)?.[1] ?? []);

test("a game is played, saved, left, and goes on where it was left, also on another device", async ({
  page,
  server,
  signIn,
  openAnother,
}) => {
  // Two browsers load the game one after the other, and `nextStars` alone may wait a minute.
  test.slow();
  await signIn();
  await play(page);
  // It says so for a moment only.
  await flyUntil(page, () => expect(page.getByText(/^SAVED · \d\d:\d\d$/)).toBeVisible());
  await page.getByTestId("exit-game").click();
  await expect(page.getByTestId("game-screen")).toHaveCount(0);
  // The screen can be gone before the server has everything, hence the polling. Order and repeats
  // don't count: it is enough that each of the three kinds has come at least once.
  await expect.poll(() => kindsWritten(server)).toEqual(expect.arrayContaining(["save", "resume", "resume-shot"]));

  // Read while nobody plays. With 4 stars saved, a game that began anew would send 1 after its
  // first catch and fail below, while one that goes on sends 5.
  const before = starsSaved(server);
  const other = await openAnother();
  await go(other, "#/games/title/501");
  await other.getByRole("button", { name: /^Resume: you left off/ }).click();
  await expect(other.getByText("RESUMED WHERE YOU LEFT OFF")).toBeVisible();
  await started(other);
  // This device came in by the Resume button and not through `play`, which waits for the focus.
  // The click makes sure that the arrow key reaches the emulator.
  await other.frameLocator("[title='Star Keeper']").frameLocator("#game").locator("#game").click();
  expect(await nextStars(other)).toBeGreaterThan(before);
});

test("what is saved without a connection is in the account once there is one", async ({
  page,
  context,
  server,
  signIn,
}) => {
  test.slow();
  await signIn();
  await play(page);
  await context.setOffline(true);
  await flyUntil(page, () => expect(page.getByText(/^SAVED ON THIS DEVICE/)).toBeVisible());
  // Without a save `starsSaved` falls back to 0, so this shows that no stars have reached the
  // account while the page speaks of this device.
  expect(starsSaved(server)).toBe(0);
  await context.setOffline(false);
  // Nothing but the connection has changed: the app has to send the kept save without a key or a
  // click.
  await expect.poll(() => starsSaved(server)).toBeGreaterThan(0);
});

/** Puts a page of the test's own in the place of a game's. */
const replaceGame = (page: Page, script: string) =>
  page.route(/games\/play\/(starkeeper|lantern)/, (route) =>
    route.fulfill({
      contentType: "text/html",
      body: `<script>
        const tell = (message) => parent.postMessage({ velmoria: 1, ...message }, "*");
        ${script}
      </script>`,
    }),
  );

test("a game that never answers is left after eight seconds", async ({ page, signIn }) => {
  await signIn();
  // The page reports that it has started but listens to no messages, so the app's request to save
  // before leaving stays without a reply.
  await replaceGame(page, `parent.postMessage({ type: "velmoria:emulator-started" }, "*");`);
  // The list is opened first so that leaving the game has a place to lead back to.
  await go(page, "#/games");
  await expect(page.getByTestId("games-screen")).toBeVisible();
  await go(page, "#/games/play/rom/starkeeper");
  await started(page);
  // Taken before the click, so the whole wait is measured. The bound below is 7500 and not 8000
  // ms, which leaves half a second for timers that don't agree exactly; a game left at once would
  // fail it.
  const pressed = Date.now();
  await page.getByTestId("exit-game").click();
  await expect(page.getByText("SAVING WHERE YOU ARE…")).toBeVisible();
  await expect(page.getByTestId("games-screen")).toBeVisible();
  expect(Date.now() - pressed).toBeGreaterThan(7500);
});

test("a game may hand its save to the user as a file", async ({ page, signIn }) => {
  await signIn();
  await replaceGame(
    page,
    `parent.postMessage({ type: "velmoria:emulator-started" }, "*");
    const link = Object.assign(document.createElement("a"), { textContent: "Export", download: "star.srm" });
    link.href = URL.createObjectURL(new Blob(["stars"]));
    document.documentElement.append(link);`,
  );
  await go(page, "#/games/play/rom/starkeeper");
  await started(page);
  // Waiting begins before the click, as the download may start before the click has returned. The
  // link is two frames deep, yet the event arrives at the page.
  const file = page.waitForEvent("download");
  await page.frameLocator("[title='Star Keeper']").frameLocator("#game").getByText("Export").click();
  expect((await file).suggestedFilename()).toBe("star.srm");
});

test("a game that is opened without a connection starts once there is one", async ({ page, context, signIn }) => {
  test.slow();
  await signIn();
  await play(page);
  await page.getByTestId("exit-game").click();
  await expect(page.getByTestId("game-screen")).toHaveCount(0);
  await context.setOffline(true);
  // The game was played a moment ago, and still it can't be opened now; the message has to say so
  // instead of loading on and on.
  await go(page, "#/games/play/rom/starkeeper");
  await expect(page.getByText("COULDN'T LOAD THE GAME")).toBeVisible();
  await context.setOffline(false);
  // No button is pressed here: the screen that showed the failure has to try again by itself.
  await started(page);
});

test("the browser's own Back leaves a game with its latest save", async ({ page, server, signIn }) => {
  await signIn();
  // On "flush" this page keeps the `resumeId` and first sends a save as request 1. Only when the
  // reply to request 1 has come does it answer the flush, under the kept id. The app therefore
  // learns that the game is done after its save was taken, not before.
  await replaceGame(
    page,
    `parent.postMessage({ type: "velmoria:emulator-started" }, "*");
    let leaving;
    addEventListener("message", ({ data: { type, requestId, resumeId } }) => {
      if (type === "flush") {
        leaving = resumeId;
        tell({ type: "rom-save", requestId: 1, data: new Uint8Array([0, 0, 0, 0, 0, 7]) });
      } else if (requestId === 1) tell({ requestId: leaving, value: true });
    });`,
  );
  await go(page, "#/games");
  await expect(page.getByTestId("games-screen")).toBeVisible();
  await go(page, "#/games/play/rom/starkeeper");
  await started(page);
  await page.goBack();
  await expect(page.getByTestId("games-screen")).toBeVisible();
  // Read once, without polling: when the list is shown, the save must already be with the server.
  // The 7 is the sixth byte of the array sent above.
  expect(starsSaved(server)).toBe(7);
});

test("of two devices the newer save stays on top, whichever comes back last", async ({
  page,
  context,
  server,
  signIn,
  openAnother,
}) => {
  await signIn();
  const other = await openAnother();
  // Both devices open the game while they are connected, so that later only the saving depends on
  // the connection.
  for (const device of [page, other]) {
    await replaceGame(device, `parent.postMessage({ type: "velmoria:emulator-started" }, "*");`);
    await go(device, "#/games/play/rom/starkeeper");
    await started(device);
  }
  // The text is evaluated inside the game's frame, where `tell` is defined. Waiting for the notice
  // keeps the saves in order: the next one isn't made before this one is settled, on the device or
  // in the account.
  const save = async (device: Page, stars: number, said: RegExp) => {
    const game = device.frameLocator("[title='Star Keeper']").frameLocator("#game").locator("html");
    await game.evaluate(`tell({ type: "rom-save", requestId: 1, data: new Uint8Array([0, 0, 0, 0, 0, ${stars}]) })`);
    await expect(device.getByText(said)).toBeVisible();
  };
  // Counts requests over the whole test, so the second round has to compare with the 1 of the
  // first.
  const restored = () => server.requests().filter(({ url }) => url.endsWith("/saves/restore")).length;

  // Only the first device loses its connection. It makes the older save, 1, and the other one then
  // brings 2 to the account.
  await context.setOffline(true);
  await save(page, 1, /^SAVED ON THIS DEVICE/);
  await save(other, 2, /^SAVED · /);
  await context.setOffline(false);
  // This must be awaited before the stars are read. The account holds 2 even before the first
  // device has sent its late save, so the check below would otherwise pass without testing
  // anything.
  await expect.poll(restored).toBe(1);
  await expect.poll(() => starsSaved(server)).toBe(2);

  // Now the save that comes late is also the newest. So 3 has to replace 2, and the count of
  // restores must stay where it was.
  await context.setOffline(true);
  await save(page, 3, /^SAVED ON THIS DEVICE/);
  await context.setOffline(false);
  await expect.poll(() => starsSaved(server)).toBe(3);
  expect(restored()).toBe(1);
});

// In the page's text, the closing tag of the inner script carries a backslash, because the HTML
// parser would otherwise end the outer script there. The save leaves half a second later, which
// gives the inner frame time to send its message first.
test("a large save arrives whole, and pages within a game's are not heard", async ({ page, server, signIn }) => {
  await signIn();
  // A frame of the game's own tries to end the game. Were it heard, nothing would arrive.
  await replaceGame(
    page,
    `parent.postMessage({ type: "velmoria:emulator-started" }, "*");
    const stranger = document.createElement("iframe");
    stranger.srcdoc = '<script>for (const to of [top, parent.parent]) to.postMessage({ velmoria: 1, type: "exit" }, "*")<\\/script>';
    document.documentElement.append(stranger);
    const data = new Uint8Array(5_000_000).map((_, index) => (index * 7) % 251);
    setTimeout(() => tell({ type: "rom-save", requestId: 1, data }), 500);`,
  );
  await go(page, "#/games/play/rom/starkeeper");
  // The length is polled alone, which is cheaper than comparing five million bytes each time. It
  // also has to come first, since `every` is true for an empty array.
  await expect.poll(() => server.control.savedGame({ user: "Ada", rom: "starkeeper" })?.length).toBe(5_000_000);
  const saved = server.control.savedGame({ user: "Ada", rom: "starkeeper" })!;
  // The pattern repeats after 251 bytes: index 0 gives 0, index 36 gives 252 % 251 = 1. A piece
  // that was lost or doubled would shift all that follows, unless its length were a multiple of
  // 251.
  expect(saved.every((byte, index) => byte === (index * 7) % 251)).toBe(true);
  await expect(page.getByTestId("game-screen")).toBeVisible();
});

test("a gamepad plays, and what a web game saves is there again", async ({ page, server, signIn }) => {
  // Has to be added before `signIn` loads the page, as such a script runs only in documents that
  // load later. It runs in frames too, so the game's own document gets the pad, with two seconds
  // counted from its own start.
  await page.addInitScript(() => {
    // One object is handed out at each call and changed in place, so code that asks again sees the
    // button go down.
    const pad = { buttons: [{ pressed: false }], axes: [] };
    // It is pressed once, and then the lantern sinks.
    setTimeout(() => Object.assign(pad.buttons[0]!, { pressed: true }), 2000);
    Object.defineProperty(navigator, "getGamepads", { value: () => [pad] });
  });
  await signIn();
  await go(page, "#/games/play/web/lantern");
  await expect(page.getByText(/^SCORE \d+ REEDS$/)).toBeVisible();
  await expect
    .poll(() => server.requests().some(({ method, url }) => method === "POST" && url.includes("velmoria-games")))
    .toBe(true);

  // A link that the game shows to itself can be opened in a tab of its own.
  const { url } = server.requests().find((request) => request.url.endsWith("/games/play/lantern"))!;
  const outside = await page.context().newPage();
  await outside.goto(new URL(url, server.url).href);
  // There is no frame around the page here, so the limit on storage has to come with the server's
  // answer and not with the app's frame. Reading `localStorage` throws in a sandboxed document
  // without an origin of its own.
  const storage = outside.evaluate(() => localStorage.length);
  await expect(storage).rejects.toThrow("sandboxed");

  await page.keyboard.press("Escape");
  await expect(page.getByTestId("game-screen")).toHaveCount(0);
});

test("a member asks for a game, an administrator agrees, and it can be played", async ({
  page,
  server,
  signIn,
  openAnother,
}) => {
  await signIn("Ben");
  await go(page, "#/games");
  await page.getByLabel("Search games").fill("hollow");
  // Waits until the search has narrowed the list, so the click below can't land on a card that is
  // about to move.
  await expect(page.getByText("1 RESULT", { exact: true })).toBeVisible();
  await page.getByRole("button", { name: "Under Hollow Hill" }).click();
  await page.getByRole("button", { name: "System: Game Boy" }).click();
  await page.getByRole("menuitem", { name: "Nintendo Entertainment System" }).click();
  await page.getByTestId("get-game").click();
  await expect(page.getByText("Requested · waiting for an admin")).toBeVisible();

  const admin = await openAnother("Ada");
  await go(admin, "#/games");
  await expect(admin.getByText("1 game request waiting")).toBeVisible();
  await go(admin, "#/games/title/509");
  await admin.getByRole("button", { name: "Approve" }).click();
  await expect(admin.getByText("Looking for it…")).toBeVisible();

  // Nobody touches the member's page after the request. Its Play button has to appear from the
  // change on the server alone.
  server.control.moveGameRequest({ name: "Under Hollow Hill", state: "done" });
  await expect(page.getByRole("button", { name: "Play", exact: true })).toBeVisible();
});

test("the games stay where they are when an administrator's requests come late", async ({ page, server, signIn }) => {
  await signIn();
  // Set before the games are opened. Three seconds leave time to measure the page while the
  // requests are still on their way.
  server.control.fault({ path: "/Velmoria/Sources/games/requests/list", delayMs: 3000 });
  await go(page, "#/games");
  // The upper edge of a heading further down tells whether anything above it has grown.
  const games = async () => (await page.getByRole("heading", { name: "Web games" }).boundingBox())?.y;
  await expect(page.getByTestId("games-admin")).toContainText("Loading");
  await expect(page.getByRole("button", { name: "System: All systems" })).toBeVisible();
  // Measured while the panel still says "Loading", but after the choice of systems is there, so
  // that its arrival isn't mistaken for the panel's. The comparison at the end is exact: a shift
  // by one pixel fails.
  const before = await games();
  await expect(page.getByTestId("games-admin")).toContainText("Members ask");
  expect(await games()).toBe(before);
});

test("the games are open to all", async ({ page, signIn }) => {
  await signIn();
  for (const place of ["#/games", "#/games/title/501"]) {
    await go(page, place);
    // The heading shows that the place has been drawn; before that there would be little to
    // examine.
    await expect(page.getByRole("heading", { level: 1 })).toBeVisible();
    await expectOpenToAll(page, place);
  }
});

test.describe("on a television", () => {
  test.use({ build: "tizen", viewport: { width: 1920, height: 1080 } });

  test("a remote leads from the games to one that is played, and Back out of it", async ({ page, signIn }) => {
    test.slow();
    await signIn();
    await go(page, "#/games");
    const card = page
      .getByTestId(/^rom-games/)
      .first()
      .getByRole("button", { name: "Star Keeper" });
    await expect(card).toBeVisible();
    // The focus is read before each press, so a card that already has it gets none. After 20
    // presses the loop gives up and the check below fails, instead of running until the test's
    // limit.
    for (let press = 0; press < 20 && !(await card.evaluate((node) => node === document.activeElement)); press++)
      await page.keyboard.press("ArrowDown");
    await expect(card).toBeFocused();
    await page.keyboard.press("Enter");
    const start = page.getByRole("button", { name: "Play", exact: true });
    // No arrow is pressed on this screen: a remote has no pointer, so Play must have the focus
    // from the start.
    await expect(start).toBeFocused();
    await page.keyboard.press("Enter");
    await started(page);
    await page.keyboard.press("Escape");
    await expect(page.getByTestId("game-title-screen")).toBeVisible();
  });

  test("a game that keeps Back to itself can be left after a moment without keys", async ({ page, signIn }) => {
    // Each look that a test takes counts as a press of the user's.
    await page.addInitScript(() => Object.defineProperty(navigator, "userActivation", { value: { isActive: false } }));
    await signIn();
    // The page says it is ready and handles no keys. Once the focus is inside, Escape ends there
    // and the app hears nothing of it.
    await replaceGame(page, `tell({ type: "ready" });`);
    await go(page, "#/games");
    await expect(page.getByTestId("games-screen")).toBeVisible();
    await go(page, "#/games/play/web/lantern");
    await started(page);
    const offer = page.getByText("BACK LEAVES THE GAME · ANY OTHER KEY PLAYS ON");
    await expect(offer).toBeVisible();
    await page.keyboard.press("ArrowDown");
    // Until the keys have come to the game itself, Back leaves it.
    await expect(page.frameLocator("[title='Lantern Drift']").frameLocator("#game").locator("body")).toBeFocused();
    await page.keyboard.press("Escape");
    // The offer must be seen to go before it is awaited again, or the second check could pass on
    // the first offer. It returns after a while without keys, and only then does Escape leave.
    await expect(offer).toBeHidden();
    await expect(offer).toBeVisible();
    await page.keyboard.press("Escape");
    await expect(page.getByTestId("games-screen")).toBeVisible();
  });
});

test.describe("as an app on a phone", () => {
  test.use({ build: "device", viewport: { width: 390, height: 844 } });

  test("a game is saved where it is left with the Back key", async ({ page, server, signIn }) => {
    test.slow();
    await signIn();
    // Loads the app anew with the device in the query; the sign-in has to outlast that load.
    await page.goto("./?device=phone");
    await page.getByRole("link", { name: "Library" }).click();
    await page.getByTestId("library-top-games").click();
    await page.getByRole("button", { name: "Star Keeper" }).first().click();
    // The page before has a game to play, too.
    await page.getByTestId("game-title-screen").getByRole("button", { name: "Play", exact: true }).click();
    await started(page);
    // Moves the focus out of the game's frame, so that Escape is pressed in the app's own
    // document.
    await page.getByTestId("exit-game").focus();
    await page.keyboard.press("Escape");
    await expect(page.getByTestId("game-title-screen")).toBeVisible();
    // Read once, without polling: the place must have been sent by the time the title's screen is
    // back.
    expect(server.requests().some(({ url }) => url.includes("kind=resume"))).toBe(true);
  });
});
