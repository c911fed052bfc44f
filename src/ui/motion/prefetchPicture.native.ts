import { Image } from "react-native";

/** Settles once the picture can be drawn at once, or can't be had. */
export const prefetchPicture = async (uri: string) => {
  await Image.prefetch(uri).catch(() => {});
};
