import { Image } from "react-native";

/** Answers whether the picture could be had. It stays at hand for whoever draws it. */
export const loadImage = (uri: string): Promise<boolean> =>
  Image.prefetch(uri).then(
    () => true,
    () => false,
  );
