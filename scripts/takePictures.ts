/*
 * Builds the app, opens it in Chromium against a sample server, and saves a WebP picture in docs
 * for each entry of PICTURES: the page of its title if it has one, otherwise the home screen. The
 * build has to be finished before it is served, and the sample server started, because the page
 * gets its address as a setting.
 */
import { chromium, type Page } from "@playwright/test";
import sharp from "sharp";
import { build } from "vite";
import { createSampleServer } from "../server/createSampleServer.ts";
import { findChromium } from "./programs.mjs";
import { serveApp } from "./serveApp.ts";

/** The pictures of the README, taken anew: `npx tsx scripts/takePictures.ts`. */
const PICTURES = [
  { name: "home", viewport: { width: 1440, height: 900 } },
  { name: "title", viewport: { width: 390, height: 844 }, title: "Glass City" },
];

const signIn = async (page: Page) => {
  await page.getByLabel("Username").fill("Ada");
  await page.getByLabel("Password").fill("ada");
  await page.getByTestId("sign-in").click();
  await page.getByTestId("home-screen").waitFor();
};

await build({ logLevel: "error" });
const server = await createSampleServer();
const app = await serveApp("browser", { server: server.url });
const browser = await chromium.launch({ executablePath: findChromium() });

for (const { name, viewport, title } of PICTURES) {
  // Each page has storage of its own, so each signs in anew. At scale 2, a view 1440 wide is shot
  // at 2880 pixels, then shrunk to 1440.
  const page = await browser.newPage({ viewport, deviceScaleFactor: 2, reducedMotion: "reduce" });
  await page.goto(app.url);
  await signIn(page);
  if (title) await page.getByRole("link", { name: title }).first().click();
  await page.waitForLoadState("networkidle");
  await page.waitForTimeout(1000); // art fades in
  const taken = await page.screenshot();
  await sharp(taken).resize({ width: viewport.width }).webp({ quality: 80 }).toFile(`docs/${name}.webp`);
  await page.close();
}

await browser.close();
await app.close();
await server.close();
