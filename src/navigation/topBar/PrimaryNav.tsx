/*
 * Draws the sections as a row of link keys inside one glass panel. `mode` picks icon, text or both
 * for the keys, and `spacing` sets gaps and paddings; the parent decides both for the width at
 * hand. The panel's layout goes back through `onLayout`, which lets the parent compare the drawn
 * width with the calculated one.
 */
import { useRef } from "react";
import { StyleSheet, type ViewProps } from "react-native";
import { useFocusMeanwhile } from "../../ui/focus/useFocusMeanwhile";
import { Glass } from "../../ui/kit/Glass";
import { Keycap } from "../../ui/kit/Keycap";
import type { TapNode } from "../../ui/press/types";
import { useRouter } from "../Router";
import { addressOf } from "../routes/addressOf";
import type { Section } from "../sections";
import type { NavMode, SPACING } from "./barWidths";

type PrimaryNavProps = {
  sections: readonly Section[];
  mode: NavMode;
  /**
   * Has to belong to the level that `navGroupWidth` was asked about. Four icon keys at normal
   * spacing count there as 4 * 36 + 3 * 8 + 2 * 7 + 2 = 184.
   */
  spacing: typeof SPACING.normal;
  onLayout: ViewProps["onLayout"];
};

export const PrimaryNav = ({ sections, mode, spacing, onLayout }: PrimaryNavProps) => {
  const { route, navigate } = useRouter();
  const current = useRef<TapNode>(null);
  // A function, because the ref is still empty during the first render. It gives null when no
  // section matches the route.
  useFocusMeanwhile(() => current.current);
  return (
    <Glass
      live
      role="navigation"
      accessibilityLabel="Primary"
      testID="primary-nav"
      radius={18}
      padding={spacing.navPad}
      onLayout={onLayout}
      style={[styles.group, { gap: spacing.navGap }]}
    >
      {sections.map(({ name, label, icon, route: to, match }) => {
        const selected = match(route);
        // In icon mode the key has no visible text, and `accessibilityLabel` still names it.
        return (
          <Keycap
            key={name}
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
          />
        );
      })}
    </Glass>
  );
};

const styles = StyleSheet.create({
  group: { flexDirection: "row" },
  key: { height: 42 },
});
