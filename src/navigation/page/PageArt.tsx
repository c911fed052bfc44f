import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { useSettings } from "../../source/SettingsProvider";
import { Crossfade } from "../../ui/motion/Crossfade";
import { fill } from "../../ui/theme/fill";
import { DEFAULT_FADE, KEYS_SCRIM, SCRIMS, type Stop } from "../../ui/theme/scrims";
import { web } from "../../ui/theme/web";
import { FadedArt } from "./FadedArt";

export type PageArtProps = {
  uri?: string;
  height: number;
  focus?: string;
  scrim?: keyof typeof SCRIMS | "none";
  fadeStops?: readonly Stop[];
};

/** The picture at the top of a page, which scrolls away with it. */
export const PageArt = memo(
  ({ uri, height, focus = "center 20%", scrim = "left", fadeStops = DEFAULT_FADE }: PageArtProps) => {
    const wanted = useSettings()?.fullPageArt ?? true;
    const scrims = scrim === "none" ? [] : scrim === "top" ? [SCRIMS.top] : [SCRIMS[scrim], KEYS_SCRIM];
    return (
      <View style={styles.layer} pointerEvents="none">
        <Crossfade
          uri={wanted && uri ? uri : undefined}
          render={(shown) => <FadedArt uri={shown} height={height} fade={fadeStops} scrims={scrims} focus={focus} />}
        />
      </View>
    );
  },
);

const styles = StyleSheet.create({
  // Browsers keep in place what is in view when something above it changes: the page's content, and not this.
  layer: { ...fill, overflow: "hidden", ...web({ overflowAnchor: "none" }) },
});
