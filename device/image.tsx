import type { ImageProps } from "react-native";
import { Image as PageImage } from "react-native-web";
import { useOpenable } from "./disk";

const DeviceImage = ({ source, ...props }: Omit<ImageProps, "source"> & { source: { uri?: string } }) => {
  const uri = useOpenable(source?.uri);
  return uri ? <PageImage {...props} source={{ ...source, uri }} /> : null;
};

/** A picture, also of a file that lies on the phone. */
export const Image = Object.assign(DeviceImage, {
  getSize: PageImage.getSize,
  prefetch: PageImage.prefetch,
  queryCache: PageImage.queryCache,
});
