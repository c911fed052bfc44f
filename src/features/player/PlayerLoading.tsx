import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { BufferingNotice } from "../../ui/overVideo/BufferingNotice";
import { BackKey } from "./BackKey";

/** A start that is quicker than this shows nothing but the picture. */
const SLOW_MS = 800;

/** Until it is known what to play: black, and with a way back when it takes long. */
export const PlayerLoading = ({ titleId }: { titleId?: string }) => {
  const [slow, setSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setSlow(true), SLOW_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={styles.black}>
      {slow && <BufferingNotice />}
      {slow && <BackKey titleId={titleId} />}
    </View>
  );
};

const styles = StyleSheet.create({ black: { flex: 1, backgroundColor: "#000" } });
