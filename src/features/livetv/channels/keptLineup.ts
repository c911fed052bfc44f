import type { JellyfinItem } from "../../../jellyfin/items";
import { isRecord } from "../../../lib/isRecord";

/** A channel as the server lists it. */
export type ChannelItem = Pick<JellyfinItem, "Id" | "Name" | "ChannelNumber" | "Number" | "ImageTags" | "UserData">;

/** Id, number, name, the tag of its logo, and its marks. */
type KeptChannel = [string, string, string, string, number];

/** The last full lineup, short enough to be kept for thousands of channels. */
type KeptLineup = { v: 1; channels: KeptChannel[] };

export const KEPT_LINEUP_KEY = "live:lineup";

const FAVORITE = 1;
const AIRING = 2;

export const numberOf = ({ ChannelNumber, Number: number }: Pick<JellyfinItem, "ChannelNumber" | "Number">) =>
  (ChannelNumber ?? number ?? "").trim();

export const encodeLineup = (items: readonly ChannelItem[], airing: ReadonlySet<string>): KeptLineup => ({
  v: 1,
  channels: items.map((item) => [
    item.Id,
    numberOf(item),
    item.Name ?? "",
    item.ImageTags?.Primary ?? "",
    (item.UserData?.IsFavorite ? FAVORITE : 0) + (airing.has(item.Id) ? AIRING : 0),
  ]),
});

const isKeptChannel = (entry: unknown): entry is KeptChannel => Array.isArray(entry) && entry.length === 5;

export const decodeLineup = (document: unknown) => {
  if (!isRecord(document) || document.v !== 1 || !Array.isArray(document.channels)) return undefined;
  const kept = document.channels.filter(isKeptChannel);
  const channels = kept.map(
    ([Id, ChannelNumber, Name, tag, marks]): ChannelItem => ({
      Id,
      Name,
      ChannelNumber,
      ImageTags: tag ? { Primary: tag } : {},
      UserData: { IsFavorite: (marks & FAVORITE) > 0 },
    }),
  );
  return { channels, airing: new Set(kept.flatMap(([id, , , , marks]) => (marks & AIRING ? id : []))) };
};
