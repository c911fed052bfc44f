import { createMockSource } from "../demo/createMockSource";
import { lazily } from "../lib/lazily";
import type { startSource as startServed } from "./startSource";

/** In the demo's build, the app's one Source is the one that needs no server. */
export const startSource: typeof startServed = lazily(async () => ({
  source: createMockSource({
    // Pictures and films lie beside the page.
    art: (fileName) => `art/${fileName.replace(/\.\w+$/, ".webp")}`,
    media: (fileName) => `media/${fileName}`,
    simulateDownloads: true,
  }),
  home: Promise.resolve(),
}));
