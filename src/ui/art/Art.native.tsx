import { Image, type ImageStyle, type StyleProp } from "react-native";
import { ArtPlaceholder } from "./ArtPlaceholder";
import type { ArtProps } from "./artProps";
import { useArtUri } from "./useArtUri";
import { useFailedArt } from "./useFailedArt";

const UNKNOWN_HEIGHT = 120;

/** Every picture of the app: fetched and decoded no larger than it is drawn. */
export const Art = ({ width = "100%", height = "auto", fit = "cover", radius = 0, ...props }: ArtProps) => {
  const { uri, alt, blur, opacity = 1 } = props;
  const { requested, learn } = useArtUri({ uri, width, height, fit });
  const { failed, fail } = useFailedArt(uri);

  if (!uri || failed) return <ArtPlaceholder {...props} width={width} height={height} radius={radius} />;

  return (
    <Image
      testID={props.testID}
      source={{ uri: requested }}
      accessibilityLabel={alt || undefined}
      resizeMode={fit === "fill" ? "stretch" : fit}
      resizeMethod="resize"
      blurRadius={blur}
      style={[
        { width, height: height === "auto" ? UNKNOWN_HEIGHT : height, borderRadius: radius, opacity },
        props.style as StyleProp<ImageStyle>,
      ]}
      onLoad={({ nativeEvent: { source } }) => {
        learn(source.width, source.height);
        props.onLoad?.();
      }}
      onError={() => {
        fail();
        props.onError?.();
      }}
    />
  );
};
