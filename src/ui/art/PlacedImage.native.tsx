/*
 * Puts a picture where a CSS-like position asks for it. The box's size comes from layout and the
 * picture's from loading, in either order; placePicture turns both into a rectangle that the image
 * is stretched to. Until then the image fills the box unseen, so that it doesn't jump.
 */
import { useState } from "react";
import { Image, type ImageProps, StyleSheet, View, type ViewProps } from "react-native";
import { placePicture } from "./placePicture";

type Size = { width: number; height: number };

type PlacedImageProps = Omit<ImageProps, "style"> & {
  fit: "cover" | "contain";
  position: string;
  style: ViewProps["style"];
};

/** A picture that keeps to a side of its box: devices themselves know only the middle. */
export const PlacedImage = ({ fit, position, style, onLoad, ...image }: PlacedImageProps) => {
  const [box, setBox] = useState<Size>();
  const [picture, setPicture] = useState<Size>();
  // A size of 0 counts as unknown, since placePicture divides by it; the picture then stays
  // hidden.
  const place = box && picture?.width && picture.height ? placePicture({ box, picture, fit, position }) : undefined;
  return (
    <View style={[styles.box, style]} onLayout={({ nativeEvent }) => setBox(nativeEvent.layout)}>
      <Image
        {...image}
        resizeMode={place ? "stretch" : fit}
        style={[styles.picture, place ?? styles.waiting]}
        onLoad={(event) => {
          setPicture(event.nativeEvent.source);
          onLoad?.(event);
        }}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  box: { overflow: "hidden" },
  picture: { position: "absolute" },
  waiting: { width: "100%", height: "100%", opacity: 0 },
});
