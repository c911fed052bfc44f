/*
 * Shows how far a page is pulled down, and that it refreshes, as a small glass pill near the top
 * of the window. It subscribes to the pull's state and derives everything from `distance` and
 * `refreshing`: the label, the colours, the pill's place and the icon's turn. It only displays and
 * takes no touches itself.
 */
import { useSyncExternalStore } from "react";
import { StyleSheet, View } from "react-native";
import { Icon } from "../../ui/icons/Icon";
import { Glass } from "../../ui/kit/Glass";
import { useSafeArea } from "../../ui/metrics/safeArea";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { useTheme } from "../../ui/theme/appearance";
import { colors } from "../../ui/theme/tokens";
import { web } from "../../ui/theme/web";
import { LAYERS } from "../layers";
import { PULL_TRIGGER, type Pull, type PullState } from "./createPull";

const LEAST_SHOWN = 4;

const labelFor = ({ distance, refreshing }: PullState) => {
  // Comes first because a running refresh may rest at the trigger distance, which would otherwise
  // read "Release to refresh".
  if (refreshing) return "Refreshing";
  return distance >= PULL_TRIGGER ? "Release to refresh" : "Pull to refresh";
};

/** Follows the finger on its own, so that the page isn't drawn again for each of its moves. */
export const PullIndicator = ({ pull }: { pull: Pull }) => {
  const { accent } = useTheme();
  // The pull replaces its state object only when a value changes, so this snapshot stays identical
  // between changes, as the hook requires.
  const state = useSyncExternalStore(pull.subscribe, pull.state);
  const { distance, refreshing } = state;
  const { top } = useSafeArea();
  // A refresh that was started without a finger shows even at distance 0.
  if (distance <= LEAST_SHOWN && !refreshing) return null;

  const lit = refreshing || distance >= PULL_TRIGGER;
  const label = labelFor(state);
  // At the trigger distance of 72 the pill has moved down by 43.2 and the icon has turned by 216
  // degrees; at the longest pull, 120, by 72 and a full turn.
  return (
    <View style={[styles.row, { top: top + 8 + distance * 0.6 }]} pointerEvents="none">
      <Glass
        live
        alpha={0.7}
        blur={18}
        radius={19}
        padding={0}
        role="status"
        accessibilityLabel={label}
        testID="pull-refresh"
        style={{ borderColor: lit ? accent.color : "rgba(255,255,255,0.2)" }}
      >
        <Box style={styles.content}>
          <Box
            style={
              refreshing
                ? web({ animation: "velmoriaSpin 0.8s linear infinite" })
                : { transform: [{ rotate: `${distance * 3}deg` }] }
            }
          >
            <Icon name="refresh" size={16} color={lit ? accent.color : colors.text} />
          </Box>
          <T mono size={10} weight="700" color={lit ? accent.color : colors.textSoft}>
            {label.toUpperCase()}
          </T>
        </Box>
      </Glass>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { position: "absolute", left: 0, right: 0, alignItems: "center", zIndex: LAYERS.refresh },
  content: { height: 36, flexDirection: "row", alignItems: "center", gap: 8, paddingHorizontal: 16 },
});
