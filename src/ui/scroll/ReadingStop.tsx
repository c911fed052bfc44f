import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { useLayout } from "../metrics/useLayout";
import { Tap } from "../press/Tap";
import { Box } from "../primitives/Box";
import { useTheme } from "../theme/appearance";
import { focusOutline } from "../theme/focusLook";
import { radii } from "../theme/tokens";

type ReadingStopProps = {
  /** Its place among its neighbours, on every device. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A piece of text that a television's remote can go to: there a page scrolls only to what has the focus. */
export const ReadingStop = ({ style, children }: ReadingStopProps) => {
  const { tv } = useLayout();
  const { accent } = useTheme();
  if (!tv) return style ? <Box style={style}>{children}</Box> : children;
  return (
    <Tap
      role="group"
      style={({ focused }) => [
        styles.stop,
        style,
        focused && { backgroundColor: accent.glow(0.08) },
        focusOutline(focused, accent.color),
      ]}
    >
      {children}
    </Tap>
  );
};

const styles = StyleSheet.create({ stop: { borderRadius: radii.sm } });
