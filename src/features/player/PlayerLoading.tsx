import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { BufferingNotice } from "../../ui/overVideo/BufferingNotice";
import { BackButton } from "./BackButton";

/** A start that is quicker than this shows nothing but the picture. */
const SLOW_MS = 800;

type PlayerLoadingProps = {
  titleId?: string;
  /** When the screen was opened, where that was before this was drawn. */
  openedAt?: number;
};

/** Says that a start takes long, and offers a way back. */
export const WaitingNotice = ({ titleId, openedAt }: PlayerLoadingProps) => {
  const [leftMs] = useState(() => (openedAt === undefined ? SLOW_MS : openedAt + SLOW_MS - Date.now()));
  const [slow, setSlow] = useState(leftMs <= 0);
  useEffect(() => {
    const timer = setTimeout(() => setSlow(true), leftMs);
    return () => clearTimeout(timer);
  }, [leftMs]);
  return (
    slow && (
      <>
        <BufferingNotice />
        <BackButton titleId={titleId} />
      </>
    )
  );
};

/** Until it is known what to play. */
export const PlayerLoading = (props: PlayerLoadingProps) => (
  <View style={styles.black}>
    <WaitingNotice {...props} />
  </View>
);

const styles = StyleSheet.create({ black: { flex: 1, backgroundColor: "#000" } });
