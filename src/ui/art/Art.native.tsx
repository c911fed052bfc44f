/*
 * Draws a picture with React Native's Image, or a placeholder when there is no address or loading
 * failed. `useArtUri` turns the address and the box into the one to request, and the size of the
 * loaded picture is reported back to it. `useFailedArt` holds the failure that switches to the
 * placeholder.
 */
import { Image, type ImageLoadEvent, type ImageStyle, type StyleProp } from "react-native";
import { ArtPlaceholder } from "./ArtPlaceholder";
import type { ArtProps } from "./artProps";
import { PlacedImage } from "./PlacedImage";
import { useArtUri } from "./useArtUri";
import { useFailedArt } from "./useFailedArt";

/**
 * Stands in for "auto", since the image view doesn't take its height from a remote picture.
 */
const UNKNOWN_HEIGHT = 120;

/** Every picture of the app: fetched and decoded no larger than it is drawn. */
export const Art = ({ width = "100%", height = "auto", fit = "cover", radius = 0, ...props }: ArtProps) => {
  const { uri, alt, blur, position = "center", opacity = 1 } = props;
  const { requested, learn } = useArtUri({ uri, width, height, fit });
  const { failed, fail } = useFailedArt(uri);

  // Must stay below the hooks, which React needs called in the same order on every render.
  if (!uri || failed) return <ArtPlaceholder {...props} width={width} height={height} radius={radius} />;

  const picture = {
    testID: props.testID,
    source: { uri: requested },
    accessibilityLabel: alt || undefined,
    resizeMethod: "resize",
    blurRadius: blur,
    // `learn` comes before the caller's `onLoad`, and gets the size of the picture as loaded, not
    // that of the box.
    onLoad: ({ nativeEvent: { source } }: ImageLoadEvent) => {
      learn(source.width, source.height);
      props.onLoad?.();
    },
    onError: () => {
      fail();
      props.onError?.();
    },
  } as const;
  const box = { width, height: height === "auto" ? UNKNOWN_HEIGHT : height, borderRadius: radius, opacity };

  // Image has no setting for the position and centres what it crops, so other positions go to
  // PlacedImage. With "fill" the picture is stretched over the whole box, so a position would
  // change nothing.
  return position === "center" || fit === "fill" ? (
    <Image
      {...picture}
      resizeMode={fit === "fill" ? "stretch" : fit}
      style={[box, props.style as StyleProp<ImageStyle>]}
    />
  ) : (
    <PlacedImage {...picture} fit={fit} position={position} style={[box, props.style]} />
  );
};
