/*
 * Stacks the pieces of the sign-in screen in one glass panel that scrolls and makes way for the
 * keyboard, with the keys in a row of their own beneath it.
 */
import { KeyboardAvoidingView, StyleSheet, View } from "react-native";
import { Glass } from "../../../ui/kit/Glass";
import { useSafeArea } from "../../../ui/metrics/safeArea";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Scroller } from "../../../ui/scroll/Scroller";
import type { SignInPieces } from "./SignInPieces";

/** The height with everything on it: the panel stands where that would be centred, and so stays while parts come in. */
const WHOLE_HEIGHT = 720;

export const LoginPanel = ({ intro, main, quickConnect, keys }: SignInPieces) => {
  const { phone, width, height } = useLayout();
  const { top, bottom } = useSafeArea();
  // The top padding centres a panel of the assumed height, not of its real one: a window 1000 high
  // gives (1000 - 720) / 2 = 140. In one 700 high that would be -10, so 24 plus the safe area is
  // the least it gets.
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.screen}>
      <Scroller
        contentContainerStyle={[
          styles.content,
          { paddingTop: Math.max(24 + top, (height - WHOLE_HEIGHT) / 2), paddingBottom: 24 + bottom },
        ]}
      >
        <Glass
          live
          alpha={0.5}
          blur={30}
          radius={28}
          padding={phone ? 20 : 28}
          style={[styles.panel, { width: phone ? width - 32 : 460 }]}
        >
          {intro}
          {main}
          {quickConnect}
        </Glass>
        <View style={styles.keys}>{keys}</View>
      </Scroller>
    </KeyboardAvoidingView>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { alignItems: "center", gap: 16 },
  panel: { gap: 22 },
  keys: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", justifyContent: "center", gap: 8 },
});
