/*
 * Wraps its children in a View with a glass look and puts a GlassBackdrop before them, so that
 * they are drawn over it.
 */
import { View, type ViewProps } from "react-native";
import { GlassBackdrop } from "../art/GlassBackdrop";
import { liveRegion } from "../primitives/liveRegion";
import { glass } from "../theme/glass";

type GlassProps = ViewProps & {
  alpha?: number;
  blur?: number;
  /** Blurs what lies behind it: for panels over moving or varied content. */
  live?: boolean;
  shadow?: string;
  radius?: number;
  padding?: number;
};

/**
 * A radius given in style wouldn't reach the backdrop; use the prop. The default blur of 26 gives
 * it an amount of 18.
 */
export const Glass = ({
  alpha = 0.45,
  blur = 26,
  live = false,
  shadow,
  radius = 24,
  padding = 20,
  style,
  children,
  ...rest
}: GlassProps) => (
  <View
    {...rest}
    accessibilityLiveRegion={liveRegion(rest)}
    style={[glass(alpha, blur, { live, shadow }), { borderRadius: radius, padding }, style]}
  >
    <GlassBackdrop radius={radius} amount={Math.round(0.7 * blur)} />
    {children}
  </View>
);
