import type { OnLoadData } from "react-native-video";

/**
 * The number of the sound to choose in the place of the one that the player took, which may go by the device's own
 * language. It has the same format: of others, nothing tells whether the device can decode them.
 */
export const soundToChoose = (tracks: OnLoadData["audioTracks"] = [], language = "") => {
  const isWanted = (track: (typeof tracks)[number]) => track.language?.toLowerCase().split("-")[0] === language;
  const taken = tracks.find(({ selected }) => selected);
  if (!language || !taken || isWanted(taken)) return undefined;
  return tracks.find((track) => isWanted(track) && track.type === taken.type)?.index;
};
