import type { FragmentLoaderContext, LoaderContext } from "hls.js";

/** By then, the engine has asked for the first part as well. */
const MOMENT_MS = 0;

/**
 * The engine asks for a stream's head and its first part at the same time. Servers before 12 begin a conversion for each:
 * the second ends the first, and the head is refused. Once the part has come, the head lies beside it. Answers what holds a
 * request back until it may be sent.
 */
export const headLast = () => {
  const parts = new Set<Promise<unknown>>();

  return async (request: XMLHttpRequest, context: LoaderContext) => {
    const { frag } = context as Partial<FragmentLoaderContext>;
    if (frag?.sn === "initSegment") {
      await new Promise((resolve) => setTimeout(resolve, MOMENT_MS));
      await Promise.all(parts);
    } else if (frag) {
      const ended = new Promise((resolve) => request.addEventListener("loadend", resolve));
      parts.add(ended);
      void ended.then(() => parts.delete(ended));
    }
  };
};
