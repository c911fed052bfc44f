import { useState } from "react";
import type { ImageLoadEvent, ImageProps, LayoutChangeEvent } from "react-native";
import { Image as PageImage } from "react-native-web";
import { useOpenable } from "./disk";

type Size = { width: number; height: number };

/** Phones blur a picture's own pixels before they stretch it, pages what is on the screen. */
const BlurredImage = ({ blurRadius = 0, onLoad, ...props }: ImageProps) => {
  const [own, setOwn] = useState<Size>();
  const [drawn, setDrawn] = useState<Size>();
  const stretched = own && drawn ? Math.max(drawn.width / own.width, drawn.height / own.height) : 1;
  return (
    <PageImage
      {...props}
      blurRadius={blurRadius * stretched}
      onLayout={({ nativeEvent }: LayoutChangeEvent) => setDrawn(nativeEvent.layout)}
      onLoad={(event: ImageLoadEvent) => {
        setOwn(event.nativeEvent.source);
        onLoad?.(event);
      }}
    />
  );
};

const DeviceImage = ({ source, ...props }: Omit<ImageProps, "source"> & { source: { uri?: string } }) => {
  const uri = useOpenable(source?.uri);
  if (!uri) return null;
  const Drawn = props.blurRadius ? BlurredImage : PageImage;
  return <Drawn {...props} source={{ ...source, uri }} />;
};

/** A picture, also of a file that lies on the phone. */
export const Image = Object.assign(DeviceImage, {
  getSize: PageImage.getSize,
  prefetch: PageImage.prefetch,
  queryCache: PageImage.queryCache,
});
