import type { SourceContext } from "../../../source/SourceContext";
import type { AiringNow } from "./createOnNow";
import type { ChannelItem } from "./keptLineup";
import { composeFirstScreen, FIRST_SCREEN } from "./lineupOrder";
import type { ToChannel } from "./mapChannel";

/** The channels that somebody most likely looks for: favourites, what is on now, and the first of the list. */
export const readFirstScreen = async (
  context: SourceContext,
  onNow: Promise<AiringNow | undefined> | undefined,
  toChannel: ToChannel,
) => {
  const { userId } = context.session();
  const client = context.client();
  const lean = { limit: FIRST_SCREEN, addCurrentProgram: false, lean: true };
  const [favourites, firstPage, found] = await Promise.all([
    client.getLiveTvChannels(userId, { ...lean, isFavorite: true }).then(
      ({ Items = [] }) => Items,
      () => [],
    ),
    client.getLiveTvChannels(userId, { ...lean, startIndex: 0 }),
    onNow,
  ]);

  const listed: ChannelItem[] = [...favourites, ...(firstPage.Items ?? [])];
  const known = new Map(listed.map((item) => [item.Id, item]));
  const wanted = found?.ranked.slice(0, FIRST_SCREEN) ?? [];
  const missing = wanted.filter((id) => !known.has(id));
  const readMissing = () =>
    client.getItems({
      userId,
      ids: missing.join(),
      limit: missing.length,
      fields: "ChannelInfo",
      enableUserData: true,
    });
  const added = missing.length > 0 ? await readMissing().catch(() => undefined) : { Items: [] };
  // Without those channels, the marks of the others would tell only half.
  const airing = added && found?.ids;
  for (const item of added?.Items ?? []) known.set(item.Id, item);

  const mapped = (items: readonly ChannelItem[]) => items.map((item) => toChannel(item, airing?.has(item.Id)));
  return {
    items: [...known.values()],
    channels: composeFirstScreen({
      favourites: mapped(favourites),
      airing: airing && mapped(wanted.flatMap((id) => known.get(id) ?? [])),
      firstPage: mapped(firstPage.Items ?? []),
    }),
    total: firstPage.TotalRecordCount ?? firstPage.Items?.length ?? 0,
  };
};
