import { useRef, useState } from "react";
import { StyleSheet } from "react-native";
import { useFocusMeanwhile } from "../../ui/focus/useFocusMeanwhile";
import { Glass } from "../../ui/kit/Glass";
import { Keycap } from "../../ui/kit/Keycap";
import type { TapNode } from "../../ui/press/types";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { useRouter } from "../Router";
import { addressOf } from "../routes/addressOf";
import type { Section } from "../sections";
import type { NavMode, SPACING } from "./barWidths";

type PrimaryNavProps = {
  sections: readonly Section[];
  mode: NavMode;
  spacing: typeof SPACING.normal;
  /** Names the focused button below it, for a television's bar of icons. */
  tagged: boolean;
};

export const PrimaryNav = ({ sections, mode, spacing, tagged }: PrimaryNavProps) => {
  const { route, navigate } = useRouter();
  const [focused, setFocused] = useState<string>();
  const current = useRef<TapNode>(null);
  useFocusMeanwhile(() => current.current);
  return (
    <Glass
      live
      role="navigation"
      accessibilityLabel="Primary"
      testID="primary-nav"
      radius={18}
      padding={spacing.navPad}
      style={[styles.group, { gap: spacing.navGap }]}
    >
      {sections.map(({ name, label, icon, route: to, match }) => {
        const selected = match(route);
        return (
          <Box key={name}>
            <Keycap
              ref={selected ? current : undefined}
              size="sm"
              role="link"
              accessibilityLabel={label}
              aria-current={selected || undefined}
              selected={selected}
              label={mode === "icons" ? undefined : label}
              icon={mode === "text" ? undefined : icon}
              style={[styles.key, mode !== "icons" && { paddingHorizontal: spacing.keyPad }]}
              href={addressOf(to)}
              onPress={() => navigate(to)}
              onFocus={() => setFocused(name)}
              onBlur={() => setFocused((now) => (now === name ? undefined : now))}
            />
            {tagged && focused === name && (
              <Box style={styles.tagRow} aria-hidden>
                <T size={14} weight="700" lines={1} style={styles.tag}>
                  {label}
                </T>
              </Box>
            )}
          </Box>
        );
      })}
    </Glass>
  );
};

const styles = StyleSheet.create({
  group: { flexDirection: "row" },
  key: { height: 42 },
  tagRow: { position: "absolute", top: "100%", left: -80, right: -80, alignItems: "center", paddingTop: 14 },
  tag: {
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 8,
    overflow: "hidden",
    backgroundColor: "rgba(6,8,12,0.9)",
  },
});
