import { createMockSource } from "../demo/createMockSource";
import type { Source } from "../source/contract/Source";

let started: Promise<Source> | undefined;

/** In the demo's build, the app's one Source is the one that needs no server. */
export const startSource = () => {
  started ??= Promise.resolve(
    createMockSource({
      // Pictures and films lie beside the page.
      art: (fileName) => `art/${fileName.replace(/\.\w+$/, ".webp")}`,
      media: (fileName) => `media/${fileName}`,
      simulateDownloads: true,
    }),
  );
  return started;
};
