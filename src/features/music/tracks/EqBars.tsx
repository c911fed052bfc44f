import { StyleSheet, View } from "react-native";
import { useTheme } from "../../../ui/theme/appearance";
import { web } from "../../../ui/theme/web";

/** Each bar has its own pace, so that they never move as one. Devices show them at rest. */
const BARS = [
  { seconds: 0.7, delay: 0, height: 11 },
  { seconds: 0.8, delay: 0.15, height: 16 },
  { seconds: 0.9, delay: 0.3, height: 8 },
];

/** Stands beside the song that plays. */
export const EqBars = () => {
  const { accent } = useTheme();
  return (
    <View role="img" accessibilityLabel="Now playing" style={styles.box}>
      {BARS.map(({ seconds, delay, height }) => (
        <View
          key={seconds}
          style={[
            styles.bar,
            { height, backgroundColor: accent.color },
            web({
              height: 16,
              transformOrigin: "bottom",
              // In steps of two pixels, or the screen would be drawn anew sixty times a second.
              animation: `velmoriaEq ${seconds}s steps(6) ${delay}s infinite alternate`,
            }),
          ]}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  box: { width: 18, height: 16, flexDirection: "row", alignItems: "flex-end", justifyContent: "space-between" },
  bar: { width: 4, borderRadius: 2 },
});
