/*
 * Turns a library item into the reply sent to a client. The item's entries pass through a filter
 * by name, which settles whether a field is a picture, an extra that must be asked for, or
 * something to keep back. Values worked out here are then spread over the copied ones, so the
 * order of the spreads matters: a later one replaces an earlier one of the same name.
 */
import type { BaseItemDto, UserItemDataDto } from "@jellyfin/sdk/lib/generated-client/models";
import { ItemFields } from "@jellyfin/sdk/lib/generated-client/models/item-fields.js";
import { toTicks } from "../formats";
import { FILM_SECONDS } from "../media/filmLength";
import { TRICKPLAY } from "../media/films";
import { SERVER_ID } from "../sessions/users";
import type { LibraryItem } from "./Library";
import { mediaSources } from "./mediaSources";

const PICTURES = new Set(["ImageTags", "BackdropImageTags", "ParentBackdropItemId", "ParentBackdropImageTags"]);

/** What only this server knows of an item. */
const OWN = new Set(["pictures", "versions", "versionOf", "similar", "scores", "isRecorded", "owned", "alsoIn"]);

/** Lists leave these out unless `fields` names them. */
const ON_REQUEST = new Set<string>(Object.values(ItemFields));

/** These are named by another word there. */
const SPECIAL_NUMBERS = /^Airs(Before|After)/;

type ReplyOptions = {
  /** The extra fields, or everything. */
  fields: readonly string[] | "all";
  images: boolean;
  userData?: UserItemDataDto;
};

const trickplay = (item: LibraryItem): BaseItemDto["Trickplay"] => {
  // Rounded up, so that a last interval that is cut short still gets its thumbnail: with an
  // interval of 10,000 ms, 95 seconds would give 9.5 and so 10.
  const ThumbnailCount = Math.ceil((FILM_SECONDS * 1000) / TRICKPLAY.Interval);
  const sheets = { [TRICKPLAY.Width]: { ...TRICKPLAY, ThumbnailCount, Bandwidth: 9000 } };
  return Object.fromEntries(mediaSources(item).map(({ Id }) => [Id, sheets]));
};

const chapters = (): BaseItemDto["Chapters"] =>
  [0, 0.25, 0.5, 0.75].map((part, index) => ({
    Name: `Chapter ${index + 1}`,
    StartPositionTicks: toTicks(part * FILM_SECONDS),
  }));

export const toReply = (item: LibraryItem, { fields, images, userData }: ReplyOptions): BaseItemDto => {
  // Both sides are lower-cased, so the case of a requested field does not matter. For "all" the
  // set stays empty, as `wants` answers before it looks there.
  const asked = new Set(fields === "all" ? [] : fields.map((field) => field.toLowerCase()));
  const wants = (field: string) => fields === "all" || asked.has(field.toLowerCase());
  const shows = (name: string) => {
    // Tested first, so `images` alone decides on tags. The pattern needs "Tag" at the end:
    // SeriesPrimaryImageTag matches, while the plural ImageTags has to be listed in PICTURES.
    if (PICTURES.has(name) || /Image\w*Tag$/.test(name)) return images;
    if (SPECIAL_NUMBERS.test(name)) return wants("SpecialEpisodeNumbers");
    return !OWN.has(name) && (!ON_REQUEST.has(name) || wants(name));
  };
  // A season without a folder of its own has no children, unless those further down are counted, too.
  const isEmpty = item.Type === "Season" && item.LocationType === "Virtual" && !wants("RecursiveItemCount");
  // Series, seasons and songs have no versions, so they get no sources, streams, trickplay or
  // chapters even when everything is wanted.
  const playable = item.versions.length > 0;
  return {
    ServerId: SERVER_ID,
    ...Object.fromEntries(Object.entries(item).filter(([name]) => shows(name))),
    ...(isEmpty && wants("ChildCount") && { ChildCount: 0 }),
    ...(item.isRecorded && { Type: "Recording" as const }),
    ...(playable && wants("MediaSources") && { MediaSources: mediaSources(item) }),
    ...(playable && wants("MediaStreams") && { MediaStreams: mediaSources(item)[0]?.MediaStreams }),
    ...(playable && wants("Trickplay") && { Trickplay: trickplay(item) }),
    ...(playable && wants("Chapters") && { Chapters: chapters() }),
    ...(wants("PrimaryImageAspectRatio") && {
      PrimaryImageAspectRatio: item.PrimaryImageAspectRatio ?? (item.Type === "Episode" ? 16 / 9 : 2 / 3),
    }),
    ...(userData && { UserData: userData }),
  };
};
