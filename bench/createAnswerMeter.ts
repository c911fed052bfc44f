import type { Page } from "@playwright/test";

type Answers = {
  /** What a control or a part of the page has to match to be an answer. */
  expected?: string;
  /** The page's elements at the latest answer. */
  html: string;
};

type TraceEvent = { name: string; tts?: number; args: { data?: { message?: string } } };

/** Runs in each page, and marks on its timeline when it was asked for something and when that was on screen. */
const markAnswers = () => {
  const answers = Object.assign(globalThis as unknown as Answers, { html: "" });
  const show = (element: Element) => {
    // It reports once the frame with the element has been drawn.
    new IntersectionObserver((_entries, observer) => {
      observer.disconnect();
      console.timeStamp("answered");
      answers.html = document.body.innerHTML;
      console.debug("answered");
    }).observe(element);
  };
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
      for (const { tts = 0, args } of traceEvents.filter(({ name }) => name === "TimeStamp")) {
        if (args.data?.message === "asked") asked = tts;
        else if (args.data?.message === "answered") times.push((tts - asked) / 1000);
      }
      return times;
    },
  };
};
