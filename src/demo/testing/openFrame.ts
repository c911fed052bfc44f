import { createDemoFrame } from "../frame/createDemoFrame";
import type { DemoOptions } from "../frame/DemoFrame";

/** What groups of operations share, answering at once, with file names for addresses. */
export const openFrame = (options: Partial<DemoOptions> = {}) => {
  const { frame, subscribe, dispose } = createDemoFrame({
    latencyMs: 0,
    art: (fileName) => fileName,
    media: (fileName) => fileName,
    ...options,
  });
  const heard: string[] = [];
  subscribe((topics) => heard.push(topics.join(" ")));
  return { frame, heard, dispose };
};
