/*
 * Makes the Live TV library: a folder and, under it, a channel for each station of the chosen
 * size. Without stations there is no folder either.
 */
import { idOf } from "../formats";
import { stationsOf } from "../livetv/stations";
import type { Scene } from "../scenes";
import type { LibraryItem } from "./Library";
import { libraryFolder, libraryItem } from "./libraryItem";

const LIVE_TV_ID = idOf("library-livetv");

export const liveTv = (size: Scene["library"]): LibraryItem[] => {
  const stations = stationsOf(size);
  if (!stations.length) return [];
  // The padding lets text order follow the numbers: station "7" sorts as "0000000007.00000-" and
  // its name, ahead of "12".
  return [
    libraryFolder(LIVE_TV_ID, "Live TV", "livetv"),
    ...stations.map(({ word, number, name, markless }) =>
      libraryItem({
        Id: idOf(word),
        ParentId: LIVE_TV_ID,
        Type: "TvChannel",
        MediaType: "Video",
        ChannelType: "TV",
        LocationType: "Remote",
        Name: name,
        // The real server pads the number, and puts channels without one at the end.
        SortName: `${(number ?? "99999").padStart(10, "0")}.00000-${name}`,
        ...(number && { Number: number, ChannelNumber: number }),
        PrimaryImageAspectRatio: 1.6,
        pictures: { Primary: markless ? undefined : `logo-station-${word}.png` },
      }),
    ),
  ];
};
