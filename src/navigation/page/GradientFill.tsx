import { useId } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { Definitions, LinearGradient, Rect, Stop, Vector } from "../../ui/art/Vector";
import { isWeb } from "../../ui/metrics/platform";
import { Box } from "../../ui/primitives/Box";
import { fill } from "../../ui/theme/fill";
import { cssGradient, type Scrim } from "../../ui/theme/scrims";
import { web } from "../../ui/theme/web";

type GradientFillProps = {
  /** Later ones lie on top. */
  gradients: readonly Scrim[];
  style?: StyleProp<ViewStyle>;
};

/** Where a gradient ends that begins at the top left: right of there, below, or both. */
const endOf = (angle: number) => ({ x2: angle < 180 ? "1" : "0", y2: angle > 90 ? "1" : "0" });

/** The gradients as drawings define them, with the rectangles that show them. */
export const Gradients = ({ gradients }: { gradients: readonly Scrim[] }) => {
  // Several drawings of one screen may share their names.
  const name = useId();
  return (
    <>
      <Definitions>
        {gradients.map(({ angle, color, stops }, index) => (
          <LinearGradient key={index} id={`${name}${index}`} x1="0" y1="0" {...endOf(angle)}>
            {stops.map(([alpha, at]) => (
              <Stop key={at} offset={`${at}%`} stopColor={color} stopOpacity={alpha} />
            ))}
          </LinearGradient>
        ))}
      </Definitions>
      {gradients.map((_, index) => (
        <Rect key={index} width="100%" height="100%" fill={`url(#${name}${index})`} />
      ))}
    </>
  );
};

/** Fills its parent with gradients. */
export const GradientFill = ({ gradients, style }: GradientFillProps) =>
  isWeb ? (
    <Box
      pointerEvents="none"
      style={[styles.fill, web({ backgroundImage: gradients.map(cssGradient).reverse().join(", ") }), style]}
    />
  ) : (
    <Box pointerEvents="none" style={[styles.fill, styles.clip, style]}>
      <Vector width="100%" height="100%">
        <Gradients gradients={gradients} />
      </Vector>
    </Box>
  );

const styles = StyleSheet.create({ fill, clip: { overflow: "hidden" } });
