import type { Page } from "@playwright/test";

/** What runs in the page and tells how long an answer took. */
export type Stopwatch = { answer?: Promise<number> };

/** Starts to wait for what the next press leads to: a picture that moves. */
export const watchPlay = (page: Page) =>
  page.evaluate(() => {
    (globalThis as Stopwatch).answer = new Promise((done) => {
      let pressedAt = 0;
      addEventListener("click", () => (pressedAt = performance.now()), { capture: true, once: true });
      const look = setInterval(() => {
        const video = document.querySelector("video");
        if (!video) return;
        clearInterval(look);
        video.requestVideoFrameCallback(() => video.requestVideoFrameCallback((now) => done(now - pressedAt)));
      }, 1);
    });
  });

/** How long that took, in milliseconds. */
export const moving = (page: Page) => page.evaluate(() => (globalThis as Stopwatch).answer!);

/** How long a video element alone takes to show a moving picture. */
export const playBare = (page: Page, address: string) =>
  page.locator("video").evaluate((video: HTMLVideoElement, address) => {
    const startedAt = performance.now();
    video.src = address;
    return new Promise<number>((done) => {
      video.requestVideoFrameCallback(() => video.requestVideoFrameCallback((now) => done(now - startedAt)));
    });
  }, address);
