import { StyleSheet, View } from "react-native";
import { FocusTrap } from "../../../ui/focus/FocusTrap";
import { Glass } from "../../../ui/kit/Glass";
import { TV_FOCUS_SCALE, tvLiftX } from "../../../ui/metrics/tvMetrics";
import { useTvSafeArea } from "../../../ui/metrics/useLayout";
import type { SignInPieces } from "./SignInPieces";

const SIDE_WIDTH = 340;
const SPACING = 40;
/** Room for the buttons of the side column to grow when they have the focus. */
const LIFT = tvLiftX(SIDE_WIDTH, TV_FOCUS_SCALE);

/** What to do on the left, where to type on the right. */
export const LoginTv = ({ intro, main, quickConnect, keys }: SignInPieces) => {
  const { x, y } = useTvSafeArea();
  return (
    <View style={[styles.canvas, { paddingHorizontal: x, paddingVertical: y }]}>
      <View style={styles.side} testID="login-tv-side">
        {intro}
        {quickConnect}
        <View style={styles.keys}>{keys}</View>
      </View>
      <FocusTrap ways={["up", "down"]} style={styles.form} testID="login-tv-form">
        <Glass alpha={0.5} blur={30} radius={24} padding={24}>
          {main}
        </Glass>
      </FocusTrap>
    </View>
  );
};

const styles = StyleSheet.create({
  canvas: { flex: 1, flexDirection: "row", gap: SPACING },
  side: {
    width: SIDE_WIDTH,
    paddingHorizontal: LIFT,
    alignItems: "flex-start",
    justifyContent: "center",
    gap: 24,
  },
  keys: { alignItems: "flex-start", gap: 8 },
  form: { flex: 1, justifyContent: "center" },
});
