import type { JellyfinItem } from "../../jellyfin/items";
import { parseInstant } from "../../lib/instant";
import { parseRelease } from "../../lib/parseRelease";
import { isUpcoming } from "../../source/releaseHint";

/** The date as the server wrote it, where it knows one. */
export const premiereOf = ({ PremiereDate }: JellyfinItem) =>
  parseInstant(PremiereDate) === undefined ? undefined : PremiereDate;

/** A series may have a folder long before its first episode. */
const hasFiles = ({ LocationType, Type, UserData }: JellyfinItem) =>
  LocationType === "FileSystem" &&
  (Type !== "Series" || Boolean(UserData?.UnplayedItemCount || UserData?.PlayedPercentage));

/** What is there to play is out, whatever its date or the device's clock says. */
export const isReleased = (item: JellyfinItem) =>
  hasFiles(item) || !isUpcoming({ releaseDate: item.PremiereDate, year: item.ProductionYear });

/** Some of a server's plugins list episodes that it has no file of. Those that are yet to come out are news. */
export const isMissing = (item: JellyfinItem) => item.LocationType === "Virtual" && isReleased(item);

/** What items are sorted by when the newest come first; 0 when nothing is known. */
export const releaseTime = ({ PremiereDate, ProductionYear }: JellyfinItem) =>
  parseInstant(PremiereDate) ?? (ProductionYear ? Date.UTC(ProductionYear, 0, 1) : 0);

/** 0 when nothing is known. */
export const yearOf = ({ PremiereDate, ProductionYear }: JellyfinItem) => {
  if (ProductionYear) return ProductionYear;
  const premiere = parseRelease(PremiereDate);
  return premiere === undefined ? 0 : new Date(premiere).getFullYear();
};
