/*
 * Lets the user fit the app's margin to a television's visible picture by moving four corner
 * marks. Key presses change a working copy of the margin, from which the marks, the text's padding
 * and the shown share are worked out on each render. The stored margin changes only when Save is
 * pressed, so leaving in another way keeps the old one.
 */
import { useState } from "react";
import { StyleSheet, View, type ViewStyle } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { FocusScope } from "../../../ui/focus/FocusScope";
import { Keycap } from "../../../ui/kit/Keycap";
import { useTvEdgeStore } from "../../../ui/metrics/tvEdge";
import { stepTvEdge, TV_TYPE, tvSafeArea } from "../../../ui/metrics/tvMetrics";
import { useEdgeKeys } from "../../../ui/press/useEdgeKeys";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { marginShare } from "./marginShare";

const MARK = { length: 28, thickness: 4 };

/**
 * `upright` and `sideways` are used as style properties as well as keys of `thickSides`, so they
 * have to be names of sides.
 */
const CORNERS = [
  { id: "top-left", upright: "top", sideways: "left" },
  { id: "top-right", upright: "top", sideways: "right" },
  { id: "bottom-left", upright: "bottom", sideways: "left" },
  { id: "bottom-right", upright: "bottom", sideways: "right" },
] as const;

/**
 * Each mark takes two of these: the top-left one has a top and a left border, which together form
 * an L that points into its corner.
 */
const thickSides = {
  top: { borderTopWidth: MARK.thickness },
  bottom: { borderBottomWidth: MARK.thickness },
  left: { borderLeftWidth: MARK.thickness },
  right: { borderRightWidth: MARK.thickness },
} satisfies Record<string, ViewStyle>;

/** Marks show where a television's pages end, and its remote moves them to where its picture does. */
export const ScreenEdgesScreen = () => {
  const { back } = useRouter();
  const { accent } = useTheme();
  const { edge: stored, setEdge } = useTvEdgeStore();
  // The stored margin is only the starting value; later changes to the store don't move the marks.
  const [edge, setWorkingEdge] = useState(stored);
  const { x, y } = tvSafeArea(edge);
  // Stepping from `now` instead of the rendered `edge` lets quick presses add up, even when
  // several arrive before the next render.
  useEdgeKeys((by) => setWorkingEdge((now) => stepTvEdge(now, by)));

  const save = () => {
    setEdge(edge);
    back({ name: "settings", section: "appearance" });
  };

  // The text keeps clear of the marks because its padding is the margin plus a mark's length: with
  // an `x` of 40 a mark covers 40 to 68, and the text begins at 68.
  return (
    <FocusScope>
      <View testID="screen-edges" style={styles.screen}>
        {CORNERS.map(({ id, upright, sideways }) => (
          <Box
            key={id}
            aria-hidden
            pointerEvents="none"
            testID={`screen-edge-${id}`}
            style={[
              styles.mark,
              { [upright]: y, [sideways]: x, borderColor: accent.color },
              thickSides[upright],
              thickSides[sideways],
            ]}
          />
        ))}
        <Box
          role="main"
          style={[styles.middle, { paddingHorizontal: x + MARK.length, paddingVertical: y + MARK.length }]}
        >
          <Heading level={1} size={TV_TYPE.pageTitle}>
            Screen edges
          </Heading>
          <T size={TV_TYPE.body} color={colors.textSoft} style={styles.advice}>
            Move the marks with Left and Right until they just touch your screen's edges. OK saves, Back cancels.
          </T>
          <T aria-live="polite" mono size={TV_TYPE.secondary} color={accent.color} testID="screen-edge-margin">
            {`Margin ${marginShare(edge)}`}
          </T>
          <Keycap label="Save" variant="primary" preferFocus testID="screen-edges-save" onPress={save} />
        </Box>
      </View>
    </FocusScope>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.bg },
  mark: { position: "absolute", width: MARK.length, height: MARK.length },
  middle: { flexGrow: 1, alignItems: "center", justifyContent: "center", gap: 16 },
  advice: { maxWidth: 560, textAlign: "center" },
});
