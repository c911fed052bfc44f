import type { Page } from "@playwright/test";

/** What the browser itself knows of a page. */
export const createMeter = async (page: Page) => {
  const devtools = await page.context().newCDPSession(page);
  // The processor's time, which others on this machine don't make longer.
  await devtools.send("Performance.enable", { timeDomain: "threadTicks" });

  const read = async () => {
    const { metrics } = await devtools.send("Performance.getMetrics");
    return Object.fromEntries(metrics.map(({ name, value }) => [name, value])) as Record<string, number>;
  };

  return {
    /** How long the page's own thread has worked for a task and what it set off. */
    async workMs(task: () => Promise<unknown>) {
      const before = await read();
      await task();
      const after = await read();
      return (after.TaskDuration! - before.TaskDuration!) * 1000;
    },

    /** What is left in memory when everything that nobody holds has gone. */
    async held() {
      // What the first collection releases may hold something itself.
      for (let round = 0; round < 3; round++) await devtools.send("HeapProfiler.collectGarbage");
      const { JSHeapUsedSize = 0, Nodes = 0, JSEventListeners = 0 } = await read();
      return { megabytes: JSHeapUsedSize / 2 ** 20, nodes: Nodes, listeners: JSEventListeners };
    },
  };
};
