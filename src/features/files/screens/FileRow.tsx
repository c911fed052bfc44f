/*
 * Draws one line of a list as a wide key with an icon, a title and, where given, a detail and a
 * progress bar. A second key for more actions stands beside it, not inside, so pressing one
 * doesn't press the other. The row keeps no state: all it shows comes from its props, the theme,
 * and whether it is hovered or focused.
 */
import { memo, useRef } from "react";
import { StyleSheet } from "react-native";
import { useTVPreferredFocus } from "../../../ui/focus/useTVPreferredFocus";
import { Icon, type IconName } from "../../../ui/icons/Icon";
import { Keycap } from "../../../ui/kit/Keycap";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { Tap } from "../../../ui/press/Tap";
import type { TapNode } from "../../../ui/press/types";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { wideFocus } from "../../../ui/theme/wideFocus";

type FileRowProps = {
  /**
   * "film" is drawn in the soft text colour, every other icon in the accent.
   */
  icon: IconName;
  /**
   * Also read out as the name of the row and, after "More for", of the second key.
   */
  title: string;
  detail?: string;
  /** The detail tells what is wrong. */
  warning?: boolean;
  /** How much of a video has been seen, from 0 to 1. */
  progress?: number;
  /**
   * `memo` compares props by identity, so a row is spared a new render only if its caller passes
   * the same functions again.
   */
  onPress: () => void;
  preferFocus?: boolean;
  /**
   * Without it, the row has no second key and the panel takes the full width.
   */
  onMore?: () => void;
  testID: string;
};

/** Every row is as high, so that a list knows where each of thousands stands. */
export const FILE_ROW_HEIGHT = 74;

/** A place, a folder or a video in a list. */
export const FileRow = memo((row: FileRowProps) => {
  // `progress` is compared with undefined further down, so a video at 0 still gets its bar.
  const { icon, title, detail, warning = false, progress, onPress, preferFocus = false, onMore, testID } = row;
  const { accent } = useTheme();
  const control = useRef<TapNode>(null);
  useTVPreferredFocus(control, preferFocus);
  return (
    <Box style={styles.row}>
      <Tap
        ref={control}
        role="button"
        accessibilityLabel={title}
        testID={testID}
        onPress={onPress}
        style={({ hovered, focused }) => [
          styles.panel,
          hovered && styles.hovered,
          wideFocus(focused, accent.color),
          !focused && styles.edge,
        ]}
      >
        <Icon name={icon} size={22} color={icon === "film" ? colors.textSoft : accent.color} />
        <Box style={styles.words}>
          <T size={16} weight="700" lines={1}>
            {title}
          </T>
          {detail && (
            <T mono size={11} lines={1} color={warning ? colors.dangerText : colors.muted}>
              {detail}
            </T>
          )}
          {progress !== undefined && (
            <Box testID="file-progress" style={styles.progress}>
              <ProgressBar value={progress} height={4} />
            </Box>
          )}
        </Box>
      </Tap>
      {onMore && <Keycap icon="more" accessibilityLabel={`More for ${title}`} onPress={onMore} />}
    </Box>
  );
});

/**
 * The fixed height of `row` has to agree with what lists reckon with, which is why title and
 * detail keep to one line each. `minWidth: 0` lets a long title shrink instead of pushing the
 * second key out. `edge` is applied only without focus, as it comes last and its border colour
 * would win over that of the focus.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 10, height: FILE_ROW_HEIGHT },
  panel: {
    flexDirection: "row",
    alignItems: "center",
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    minWidth: 0,
    gap: 16,
    height: "100%",
    paddingHorizontal: 18,
    borderRadius: 16,
    borderWidth: 2,
    backgroundColor: "rgba(255,255,255,0.05)",
  },
  edge: { borderColor: "rgba(255,255,255,0.07)" },
  hovered: { backgroundColor: "rgba(255,255,255,0.09)" },
  words: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: 0, gap: 4 },
  progress: { marginTop: 2 },
});
