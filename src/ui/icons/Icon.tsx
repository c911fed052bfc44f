/*
 * Looks up a path by name and draws it either filled or as a rounded outline, as its entry in
 * iconPaths says. Paths are laid out on a 24 by 24 box that is scaled to the wanted size.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import { Path, Vector } from "../art/Vector";
import { colors } from "../theme/tokens";
import { type IconName, iconPaths } from "./iconPaths";

export type { IconName } from "./iconPaths";

type IconProps = { name: IconName; size?: number; color?: string; strokeWidth?: number };

/**
 * The stroke width counts in units of that box, so 2 at size 20 comes out about 1.7 wide.
 */
export const Icon = memo(({ name, size = 20, color = colors.text, strokeWidth = 2 }: IconProps) => {
  const { d, fill } = iconPaths[name];
  // Native drawings have no colour to inherit.
  const paint = color === "currentColor" ? colors.text : color;
  return (
    <Vector width={size} height={size} viewBox="0 0 24 24" style={styles.icon}>
      {fill ? (
        <Path d={d} fill={paint} />
      ) : (
        <Path d={d} fill="none" stroke={paint} strokeWidth={strokeWidth} strokeLinecap="round" strokeLinejoin="round" />
      )}
    </Vector>
  );
});

// A long text beside it gives way first.
const styles = StyleSheet.create({ icon: { flexShrink: 0 } });
