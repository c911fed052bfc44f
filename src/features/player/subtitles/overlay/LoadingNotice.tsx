import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { T } from "../../../../ui/primitives/T";

/** Most tracks are there sooner. */
const PATIENCE_MS = 1500;

/** Says, after a while, that subtitles are on their way. */
export const LoadingNotice = ({ bottom }: { bottom: number }) => {
  const [isDue, setDue] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setDue(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    isDue && (
      <View style={[styles.pill, { bottom }]}>
        <T size={14}>Loading subtitles…</T>
      </View>
    )
  );
};

const styles = StyleSheet.create({
  pill: {
    position: "absolute",
    alignSelf: "center",
    paddingVertical: 7,
    paddingHorizontal: 14,
    borderRadius: 999,
    backgroundColor: "rgba(6,8,12,0.7)",
  },
});
