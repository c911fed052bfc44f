import type { Page } from "@playwright/test";

type Answers = {
  /** What a control or a part of the page has to match to be an answer. */
  expected?: string;
  /** The page's elements at the latest answer. */
  html: string;
};

/** `tts` is the processor's time of its thread. */
type TraceEvent = { name: string; ts: number; tts?: number; tdur?: number; args: { data?: { message?: string } } };

/** Runs in each page, and marks on its timeline when it was asked for something and when it had that. */
const markAnswers = () => {
  const answers = Object.assign(globalThis as unknown as Answers, { html: "" });
  const show = (element: Element) => {
    console.timeStamp("answered");
    // It reports some time after the frame with the element has been drawn.
    new IntersectionObserver((_entries, observer) => {
      observer.disconnect();
      answers.html = document.body.innerHTML;
      console.debug("answered");
    }).observe(element);
  };
  // The browser's tools note for each picture which code asks for it. From deep within a drawing, that takes them longer
  // than the page needs to ask.
  const { get, set } = Object.getOwnPropertyDescriptor(HTMLImageElement.prototype, "src")!;
  const ask = function (this: HTMLImageElement, address: string) {
    queueMicrotask(() => set!.call(this, address));
  };
  Object.defineProperty(HTMLImageElement.prototype, "src", { get, set: ask });

  console.timeStamp("asked");
  addEventListener("keydown", () => console.timeStamp("asked"), { capture: true });
  addEventListener("focusin", ({ target }) => {
    if (answers.expected && (target as Element).matches(answers.expected)) show(target as Element);
  });
  new MutationObserver((_changes, observer) => {
    const row = document.querySelector("[data-testid^='row-'] [role='link']");
    if (!row) return;
    observer.disconnect();
    show(row);
  }).observe(document, { childList: true, subtree: true });
};

/**
 * Tells for how long a page's thread works until it shows what it was asked for. That is the processor's time, which
 * others on this machine don't make longer.
 */
export const createAnswerMeter = async (page: Page) => {
  const browser = page.context().browser()!;
  await page.addInitScript(markAnswers);

  // Asking the page whether it has answered would give it as much work as a tenth of its start.
  const nextAnswer = () => page.waitForEvent("console", (message) => message.text() === "answered");

  return {
    /** Focuses of what matches are answers from now on. */
    expect: (selector: string) =>
      page.evaluate((selector) => {
        (globalThis as unknown as Answers).expected = selector;
      }, selector),

    html: () => page.evaluate(() => (globalThis as unknown as Answers).html),

    /** The milliseconds up to the answer of each task. */
    async time(tasks: (() => Promise<unknown>)[]) {
      await browser.startTracing(page, { categories: ["devtools.timeline"] });
      for (const task of tasks) await Promise.all([nextAnswer(), task()]);
      const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: TraceEvent[] };
      const times: number[] = [];
      let asked = 0;
      let isDrawing = false;
      for (const { name, tts = 0, tdur = 0, args } of traceEvents.sort((one, other) => one.ts - other.ts)) {
        if (args.data?.message === "asked") asked = tts;
        if (args.data?.message === "answered") isDrawing = true;
        // The last that a page's own thread does for a frame.
        if (name !== "Layerize" || !isDrawing) continue;
        times.push((tts + tdur - asked) / 1000);
        isDrawing = false;
      }
      return times;
    },
  };
};
