import { createMockSource } from "../createMockSource";
import type { DemoOptions } from "../frame/DemoFrame";

/** The whole demo, answering at once, with file names for addresses. */
export const openDemo = (options: Partial<DemoOptions> = {}) =>
  createMockSource({ latencyMs: 0, art: (fileName) => fileName, media: (fileName) => fileName, ...options });
