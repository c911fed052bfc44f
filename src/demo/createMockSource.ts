import type { Source } from "../source/contract/Source";
import { createDemoFrame } from "./frame/createDemoFrame";
import type { DemoOptions } from "./frame/DemoFrame";

/** A Source that needs no server: it answers from built-in data, and forgets most changes with the page. */
export type DemoSource = Source & {
  /** Whom the demo's songs and texts come from, in a line each. */
  notes?: { music: string; books: string };
  /** Ends all that it does by itself, and tells nobody of changes any more. */
  dispose(): void;
};

export const createMockSource = (options: DemoOptions): DemoSource => {
  const { frame, subscribe, dispose } = createDemoFrame(options);
  return {
    name: "Demo library",
    subscribe,
    dispose,
    // Groups of operations join here.
    ...({ frame } as object),
  } as DemoSource;
};
