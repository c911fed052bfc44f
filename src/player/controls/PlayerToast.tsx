import { StyleSheet, View } from "react-native";
import { popIn } from "../../ui/motion/popIn";
import { PLAYER_LAYERS } from "./layers";
import { NoticePill } from "./NoticePill";
import { PlayerCanvas } from "./PlayerCanvas";
import { usePlayerSize } from "./usePlayerSize";

/** What has just changed, said for a moment, `below` the key that stands in its place. */
export const PlayerToast = ({ text, below }: { text: string; below: boolean }) => {
  const { phone, insets } = usePlayerSize();
  return (
    <PlayerCanvas zIndex={PLAYER_LAYERS.toast} holdsArrows={false}>
      <View
        pointerEvents="none"
        style={[styles.place, { top: insets.top + (phone ? 80 : 110) + (below ? 64 : 0) }, popsIn]}
      >
        <NoticePill text={text} />
      </View>
    </PlayerCanvas>
  );
};

const popsIn = popIn();

const styles = StyleSheet.create({ place: { position: "absolute", left: 0, right: 0, alignItems: "center" } });
