import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { fill } from "../theme/fill";
import { FadeView } from "./FadeView";
import { useCrossfade } from "./useCrossfade";

type CrossfadeProps = {
  uri: string | undefined;
  /** Draws one picture. */
  render: (uri: string) => ReactNode;
};

/** Fills its container with a picture, and fades into the next one when `uri` changes. */
export const Crossfade = ({ uri, render }: CrossfadeProps) => {
  const layers = useCrossfade(uri);
  return (
    <View style={styles.fill} pointerEvents="none">
      {layers.map(({ uri, opacity, duration }) => (
        // The key lets a picture that has faded in stay the same, loaded element.
        <FadeView key={uri} testID="page-art-layer" opacity={opacity} duration={duration} style={styles.fill}>
          {render(uri)}
        </FadeView>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({ fill });
