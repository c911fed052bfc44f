import { createSharedReads } from "../../../lib/createSharedReads";
import { within } from "../../../lib/within";
import type { LiveTvOperations } from "../../../source/contract/livetv";
import type { SourceContext } from "../../../source/SourceContext";
import { type CategoryRule, ruleOf } from "./categoryRules";
import { nameMatchesGenre } from "./channelNames";
import { createOnNow } from "./createOnNow";
import { type ChannelItem, decodeLineup, encodeLineup, KEPT_LINEUP_KEY } from "./keptLineup";

import type { ChannelMapper } from "./mapChannel";
import { readAllChannels } from "./readChannels";
import { readFirstScreen } from "./readFirstScreen";

const KEPT_MS = 5 * 60_000;
/** How long the first channels wait for what is on now. */
const AIRING_BUDGET_MS = 300;
const ON_NOW_CAP_MS = 3000;
const LOOK_AHEAD_MS = 7 * 24 * 60 * 60_000;
const MOST_PROGRAMS = 5000;
const NO_IDS: ReadonlySet<string> = new Set();

type Lineup = {
  /** The last full list. */
  all?: ChannelItem[];
  airing: ReadonlySet<string>;
  /** What the device keeps of it. */
  kept?: { all: ChannelItem[]; airing: ReadonlySet<string> };
};

/** The channels of a server that may have thousands: some of them at once, and all of them soon after. */
export const createChannelLoader = (context: SourceContext, channelMapper: ChannelMapper) => {
  const onNow = createOnNow(context);
  const lists = context.keep(createSharedReads<ChannelItem[]>({ keepMs: KEPT_MS }), "channels");
  const categories = context.keep(createSharedReads<ReadonlySet<string>>({ keepMs: KEPT_MS }), "channels");
  const known = context.keep(new Map<string, ChannelItem>());
  let lineup: Lineup = { airing: NO_IDS };
  context.keep({
    clear: () => {
      lineup = { airing: NO_IDS };
    },
  });

  const remember = (items: readonly ChannelItem[]) => {
    for (const item of items) known.set(item.Id, item);
  };

  const allItems = () =>
    lists.join("", async () => {
      const started = context.startRead();
      const items = await readAllChannels(context.client(), context.session().userId);
      if (context.isCurrent(started)) {
        remember(items);
        lineup.all = items;
      }
      return items;
    });

  const readMarked = async (rule: CategoryRule): Promise<string[]> => {
    const { userId } = context.session();
    const client = context.client();
    if ("channels" in rule) {
      return (await readAllChannels(client, userId, { [rule.channels]: true })).map(({ Id }) => Id);
    }
    const now = Date.now();
    const { Items = [] } = await client.getLiveTvPrograms(userId, {
      [rule.programs]: true,
      minEndDate: new Date(now).toISOString(),
      maxStartDate: new Date(now + LOOK_AHEAD_MS).toISOString(),
      limit: MOST_PROGRAMS,
      channelInfoOnly: true,
      genres: rule.isMeant !== undefined,
    });
    return Items.filter((item) => rule.isMeant?.(item) ?? true).flatMap(({ ChannelId }) => ChannelId ?? []);
  };

  const idsOf = (category: string, rule: CategoryRule) =>
    categories.join(category, async () => {
      const [items, marked] = await Promise.all([allItems(), readMarked(rule)]);
      const named = items.filter(({ Name }) => nameMatchesGenre(category, Name)).map(({ Id }) => Id);
      return new Set([...marked, ...named]);
    });

  const itemsOf = async (category: string) => {
    if (!category) return allItems();
    const rule = ruleOf(category);
    if (!rule) return [];
    const [items, ids] = await Promise.all([allItems(), idsOf(category, rule)]);
    return items.filter(({ Id }) => ids.has(Id));
  };

  const keep = (all: ChannelItem[], airing: ReadonlySet<string>) => {
    lineup.airing = airing;
    if (all.length === 0 || (lineup.kept?.all === all && lineup.kept.airing === airing)) return;
    lineup.kept = { all, airing };
    context.queryStore.put(KEPT_LINEUP_KEY, encodeLineup(all, airing));
  };

  /** Marks that come too late for a list are announced, and the lists asked for again. */
  const announceLate = async (airing: ReturnType<typeof onNow>) => {
    const started = context.startRead();
    const { ids } = await airing;
    if (context.isCurrent(started) && ids.size > 0) context.emit("live:channels");
  };

  /** A service that was joined or left on another device has changed how many channels there are. */
  const noteOtherLineup = async () => {
    const { all } = lineup;
    if (!all || !lists.get("")) return;
    const started = context.startRead();
    const only = { limit: 1, addCurrentProgram: false, lean: true };
    const { TotalRecordCount: total } = await context.client().getLiveTvChannels(context.session().userId, only);
    if (total !== undefined && total !== all.length && context.isCurrent(started)) context.expire("channels");
  };

  const getChannels: LiveTvOperations["getChannels"] = async (category = "") => {
    const started = context.startRead();
    await noteOtherLineup().catch(() => {});
    const airing = onNow().catch(() => ({ ids: NO_IDS, ranked: [] }));
    const [items, inTime] = await Promise.all([itemsOf(category), within(ON_NOW_CAP_MS, airing)]);
    if (!inTime) void announceLate(airing);
    else if (!category && context.isCurrent(started)) keep(items, inTime.ids);
    const toChannel = channelMapper();
    return items.map((item) => toChannel(item, inTime?.ids.has(item.Id)));
  };

  const getLiveStart: LiveTvOperations["getLiveStart"] = async ({ onNow: wish = "budget" } = {}) => {
    const toChannel = channelMapper();
    const answer = (items: readonly ChannelItem[], airing: ReadonlySet<string>, kept: boolean) => ({
      channels: items.map((item) => toChannel(item, airing.has(item.Id))),
      total: items.length,
      kept,
    });
    if (lists.get("") && lineup.all) return answer(lineup.all, lineup.airing, false);

    const started = context.startRead();
    const kept = decodeLineup(await context.queryStore.get(KEPT_LINEUP_KEY).catch(() => undefined));
    if (kept?.channels.length && context.isCurrent(started)) {
      remember(kept.channels);
      return answer(kept.channels, kept.airing, true);
    }

    const airing = wish === "skip" ? undefined : onNow().catch(() => undefined);
    const waited = airing && wish === "budget" ? within(AIRING_BUDGET_MS, airing) : airing;
    const first = await readFirstScreen(context, waited, toChannel);
    if (context.isCurrent(started)) remember(first.items);
    return { channels: first.channels, total: first.total, kept: false };
  };

  return {
    getChannels,
    getLiveStart,

    async byIds(ids: readonly string[]) {
      if (!ids.every((id) => known.has(id))) await allItems();
      return ids.flatMap((id) => known.get(id) ?? []);
    },

    firstChannels: async (count: number) => (await allItems()).slice(0, count),

    /** What the user has changed shows at once in every list that is held. */
    noteFavorite(id: string, IsFavorite: boolean) {
      const held = [known.get(id), lineup.all?.find((item) => item.Id === id)];
      for (const item of held) if (item) item.UserData = { ...item.UserData, IsFavorite };
      lineup.kept = undefined;
    },
  };
};
