import type { SiteStorage } from "./types";

const ask = async <Answer>(question: () => Promise<Answer> | undefined, otherwise: Answer): Promise<Answer> => {
  try {
    return (await question()) ?? otherwise;
  } catch {
    return otherwise;
  }
};

export const siteStorage: SiteStorage = {
  estimate: () => ask<{ quota?: number; usage?: number }>(() => navigator.storage?.estimate(), {}),
  /** Whether the browser keeps the site's files when the device runs out of space. */
  persisted: () => ask(() => navigator.storage?.persisted(), false),
  persist: () => ask(() => navigator.storage?.persist(), false),
  userAgent: () => globalThis.navigator?.userAgent ?? "",
};
