/*
 * Runs two builds of the app in an old Chromium that is steered by a Python program, and opens a
 * book and a game in each. Expressions go to that program as JSON lines and the answers come back
 * the same way, so the tests poll the page's DOM instead of using Playwright's locators.
 */
import { spawn } from "node:child_process";
import { createInterface } from "node:readline";
import { findOldBrowser } from "../scripts/programs.mjs";
import { serveApp } from "../scripts/serveApp";
import { idOf } from "../server/formats";
import { expect, test } from "./fixtures";

/** Opens a page in a browser that Playwright is too new for. It is asked by expressions alone. */
const openOldTelevision = (python: string, url: string) => {
  const browser = spawn(python, ["e2e/oldTelevision.py", url], {
    stdio: ["pipe", "pipe", "ignore"],
    env: {
      ...process.env,
      QT_QPA_PLATFORM: "offscreen",
      QT_QUICK_BACKEND: "software",
      QTWEBENGINE_DISABLE_SANDBOX: "1",
      QTWEBENGINE_CHROMIUM_FLAGS: "--disable-gpu",
    },
  });
  // One iterator serves all questions, and answers are matched to them by order alone. JSON keeps
  // an expression of several lines on a single one. Should the program end early, there is no line
  // to parse and `evaluate` throws.
  const answers = createInterface(browser.stdout)[Symbol.asyncIterator]();
  return {
    async evaluate(expression: string): Promise<unknown> {
      browser.stdin.write(`${JSON.stringify(expression)}\n`);
      return JSON.parse((await answers.next()).value);
    },
    close: () => browser.stdin.end(),
  };
};

const python = findOldBrowser();
test.skip(!python, "needs Debian's python3-pyqt5.qtwebengine, whose Chromium is that of televisions of 2022");

for (const { who, build } of [
  { who: "a television of 2022", build: "tizen" },
  { who: "its own browser", build: "browser" },
]) {
  test(`${who} opens a book and a game`, async ({ server }) => {
    const app = await serveApp(build, { server: server.url });
    const { evaluate, close } = openOldTelevision(python!, app.url);
    const has = (testId: string) => evaluate(`document.querySelector('[data-testid="${testId}"]') !== null`);
    // The prototype's setter gets past a `value` property that a UI library may have put on the
    // field itself, so the event counts as a change. Label and text are pasted between quotes and
    // must contain none.
    const type = (label: string, text: string) =>
      evaluate(`{
      const field = document.querySelector('input[aria-label="${label}"]');
      Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, "value").set.call(field, "${text}");
      field.dispatchEvent(new Event("input", { bubbles: true }));
    }`);

    await expect.poll(() => has("sign-in")).toBe(true);
    await type("Username", "Ada");
    await type("Password", "ada");
    await evaluate(`document.querySelector('[data-testid="sign-in"]').click()`);
    await expect.poll(() => has("home-screen")).toBe(true);

    await evaluate(`location.hash = "#/read/${idOf("lamplighter")}"`);
    await expect.poll(() => has("epub-reader")).toBe(true);
    const text = () => evaluate("document.body.innerText");
    await expect.poll(text).not.toContain("OPENING THE BOOK");
    expect(await text()).toMatch(/\d%/);

    await evaluate(`location.hash = "#/games/play/web/lantern"`);
    await expect.poll(() => has("game-screen")).toBe(true);
    // The screen is awaited first, because the loading sign is also absent before the game's page
    // is drawn.
    await expect.poll(() => has("game-loading")).toBe(false);

    close();
    await app.close();
  });
}
