import { StyleSheet } from "react-native";
import { isWeb } from "../metrics/platform";
import { web } from "../theme/web";

/** A layer over the whole window, wherever it is drawn. */
export const layerStyles = StyleSheet.create({
  window: {
    left: 0,
    right: 0,
    top: 0,
    bottom: 0,
    ...(isWeb ? web({ position: "fixed" }) : { position: "absolute" }),
  },
});
