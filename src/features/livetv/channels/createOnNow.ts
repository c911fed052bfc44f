import { createSharedReads } from "../../../lib/createSharedReads";
import { uniqueBy } from "../../../lib/lists";
import type { SourceContext } from "../../../source/SourceContext";
import { compareServerOrder } from "./lineupOrder";

const KEPT_MS = 5 * 60_000;
const MOST_PROGRAMS = 5000;

/** The channels that the guide has a programme for now: all of them, and in the server's order. */
export type AiringNow = { ids: ReadonlySet<string>; ranked: string[] };

export const createOnNow = (context: SourceContext) => {
  const reads = context.keep(createSharedReads<AiringNow>({ keepMs: KEPT_MS }), "channels");

  const read = async (): Promise<AiringNow> => {
    const { userId } = context.session();
    const { Items = [] } = await context
      .client()
      .getLiveTvPrograms(userId, { isAiring: true, channelInfoOnly: true, limit: MOST_PROGRAMS });
    const notes = Items.flatMap(({ ChannelId, ChannelNumber, ChannelName }) =>
      ChannelId ? { id: ChannelId, number: ChannelNumber ?? "", name: ChannelName ?? "" } : [],
    );
    const ranked = uniqueBy(notes, ({ id }) => id)
      .sort(compareServerOrder)
      .map(({ id }) => id);
    return { ids: new Set(ranked), ranked };
  };

  return () => reads.join("", read);
};
