import type { Plugin } from "vite";

/**
 * Looked for in this order: what asks the server, what draws the first page, with all features' parts of it, and the
 * pages that home leads to.
 */
const CHUNKS = [
  { name: "start", entry: /\/src\/app\/main\.ts$/ },
  { name: "drawing", entry: /\/src\/app\/(drawApp|features\/\w+View)\.tsx?$/ },
  { name: "browse", entry: /\/src\/features\/browse\/screens\.ts$/ },
];

/**
 * Puts all code that the first pages need into a few files. By itself the bundler makes one for each set of screens that
 * share a module, and the page would begin with a hundred requests.
 */
export const startChunks = (): Plugin => {
  const chunkOf = new Map<string, string>();
  return {
    name: "start-chunks",
    apply: "build",
    config: () => ({
      build: {
        rolldownOptions: {
          output: {
            codeSplitting: {
              groups: CHUNKS.map(({ name }, place) => ({
                name,
                test: (id) => chunkOf.get(id) === name,
                priority: CHUNKS.length - place,
              })),
            },
          },
        },
      },
    }),
    buildEnd() {
      for (const { name, entry } of CHUNKS) {
        const waiting = [...this.getModuleIds()].filter((id) => entry.test(id));
        for (let id = waiting.pop(); id !== undefined; id = waiting.pop()) {
          if (chunkOf.has(id)) continue;
          chunkOf.set(id, name);
          waiting.push(...(this.getModuleInfo(id)?.importedIds ?? []));
        }
      }
    },
  };
};
