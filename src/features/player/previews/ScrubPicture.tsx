/*
 * Draws the seek bar's picture, either a whole image or one cut from a sheet. For a cut, the sheet
 * is enlarged and shifted behind a box that hides the rest.
 */
import { Image, type ImageStyle, type StyleProp, StyleSheet, View, type ViewProps } from "react-native";
import type { FrameCrop, ScrubFrame } from "./ScrubFrame";

/**
 * Shares are of the box, so they hold at any drawn size: a 160 wide picture at x 320 in an 800
 * wide sheet gives a width of 500% and a left of -200%.
 */
const percent = (share: number) => `${share * 100}%` as const;

/** The whole sheet, drawn so large that one of its pictures fills the box. */
const sheetStyle = ({ x, y, width, height, sheetWidth, sheetHeight }: FrameCrop): ImageStyle => ({
  position: "absolute",
  width: percent(sheetWidth / width),
  height: percent(sheetHeight / height),
  left: percent(-x / width),
  top: percent(-y / height),
});

const ofSheet = { dataSet: { trickplay: "true" } } as ViewProps;

/**
 * The height follows the crop's shape, or 16:9 without one: a width of 200 gives 113 for a 160 by
 * 90 picture.
 */
export const ScrubPicture = ({ frame: { src, crop }, width }: { frame: ScrubFrame; width: number }) => (
  <View
    {...(crop && ofSheet)}
    testID="scrub-frame"
    style={[styles.box, { height: Math.round(width * (crop ? crop.height / crop.width : 9 / 16)) }]}
  >
    <Image
      source={{ uri: src }}
      resizeMode={crop ? "stretch" : "cover"}
      style={crop ? sheetStyle(crop) : (styles.whole as StyleProp<ImageStyle>)}
    />
  </View>
);

const styles = StyleSheet.create({
  box: { width: "100%", overflow: "hidden", backgroundColor: "#000" },
  whole: { width: "100%", height: "100%" },
});
