import { StyleSheet } from "react-native";

/** The middle of the picture, for what lies over it. */
export const { middle } = StyleSheet.create({
  middle: {
    position: "absolute",
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: "center",
    justifyContent: "center",
  },
});
