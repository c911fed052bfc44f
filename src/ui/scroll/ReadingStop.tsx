import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { useLayout } from "../metrics/useLayout";
import { Tap } from "../press/Tap";
import { useTheme } from "../theme/appearance";
import { focusOutline } from "../theme/focusLook";
import { radii } from "../theme/tokens";

/** A piece of text that a television's remote can go to: there a page scrolls only to what has the focus. */
export const ReadingStop = ({ children }: { children: ReactNode }) => {
  const { tv } = useLayout();
  const { accent } = useTheme();
  if (!tv) return children;
  return (
    <Tap
      role="group"
      style={({ focused }) => [
        styles.stop,
        focused && { backgroundColor: accent.glow(0.08) },
        focusOutline(focused, accent.color),
      ]}
    >
      {children}
    </Tap>
  );
};

const styles = StyleSheet.create({ stop: { borderRadius: radii.sm } });
