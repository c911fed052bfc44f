import type { Pictures } from "../../../catalog/mapping/pictures";
import type { Channel } from "../../../source/contract/livetv";
import { type ChannelItem, numberOf } from "./keptLineup";

const LOGO_WIDTH = 120;
const LARGE_LOGO_WIDTH = 400;

export type ToChannel = (item: ChannelItem, airing?: boolean) => Channel;

/** Made anew for each list, since the addresses of pictures follow the session. */
export type ChannelMapper = () => ToChannel;

export const createChannelMapper =
  (pictures: () => Pictures): ChannelMapper =>
  () => {
    const addresses = pictures();
    return (item, airing = false) => {
      const name = item.Name ?? "";
      return {
        id: item.Id,
        number: numberOf(item),
        name,
        category: "Live",
        hd: /\bHD\b/i.test(name),
        programs: [],
        ...(item.ImageTags?.Primary && {
          logo: addresses.primary(item, LOGO_WIDTH),
          logoLarge: addresses.primary(item, LARGE_LOGO_WIDTH),
        }),
        favorite: item.UserData?.IsFavorite === true,
        airing,
      };
    };
  };
