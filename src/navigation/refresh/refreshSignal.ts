import { createSignal } from "../../lib/createSignal";
import type { Source } from "../../source/contract/Source";

const refreshed = createSignal();

/** For what keeps answers of its own: hears when the user asked for fresh ones. */
export const onRefresh = refreshed.listen;

const signalRefresh = () => refreshed.tell();

export const refreshData = async (source: Source) => {
  try {
    await source.refresh();
  } finally {
    signalRefresh();
  }
};
