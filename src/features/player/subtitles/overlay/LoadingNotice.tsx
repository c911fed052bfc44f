import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { T } from "../../../../ui/primitives/T";

/** Most tracks are there sooner. */
const PATIENCE_MS = 1500;
const READING_MS = 8000;

const useIsAfter = (ms: number) => {
  const [isAfter, setAfter] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setAfter(true), ms);
    return () => clearTimeout(timer);
  }, [ms]);
  return isAfter;
};

type LoadingNoticeProps = {
  bottom: number;
  /** Whether it may go once it has been read, as over a film whose subtitles take minutes. */
  isBrief?: boolean;
};

/** Says, after a while, that subtitles are on their way. */
export const LoadingNotice = ({ bottom, isBrief = false }: LoadingNoticeProps) => {
  const isDue = useIsAfter(PATIENCE_MS);
  const isRead = useIsAfter(PATIENCE_MS + READING_MS);
  return (
    isDue &&
    !(isBrief && isRead) && (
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
