import type { FragmentLoaderContext, HlsConfig, LoaderContext } from "hls.js";
import { findBox, timescalesIn } from "../../lib/mp4Boxes";
import { partStart } from "./partStart";

/**
 * What a server packs anew begins at a key frame, wherever its list says that a part begins: that is a guess. The engine
 * would put the part where the list says, and show another moment than the bar. So it hears from the part itself.
 */
export const placeParts = (Loader: HlsConfig["loader"]): HlsConfig["loader"] => {
  let describe = (_timescales: ReadonlyMap<number, number>) => {};
  const described = new Promise<ReadonlyMap<number, number>>((resolve) => {
    describe = resolve;
  });

  const place = async (context: LoaderContext, data: unknown) => {
    const { frag } = context as Partial<FragmentLoaderContext>;
    if (!frag || !(data instanceof ArrayBuffer)) return;
    const view = new DataView(data);
    if (frag.sn === "initSegment") {
      const moov = findBox(view, "moov");
      return describe(moov ? timescalesIn(moov) : new Map());
    }
    if (!frag.initSegment) return;
    const sec = partStart(view, await described);
    if (sec !== undefined) frag.setStart(sec);
  };

  return class extends Loader {
    override load(...[context, config, callbacks]: Parameters<InstanceType<typeof Loader>["load"]>) {
      super.load(context, config, {
        ...callbacks,
        async onSuccess(response, ...rest) {
          await place(context, response.data);
          callbacks.onSuccess(response, ...rest);
        },
      });
    }
  };
};
