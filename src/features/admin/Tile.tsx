/*
 * Draws a label, a figure and an optional note on glass, and makes the whole a button when a press
 * handler is given. Sizes follow the layout, smaller on a phone.
 */
import { StyleSheet } from "react-native";
import { Glass } from "../../ui/kit/Glass";
import { useLayout } from "../../ui/metrics/useLayout";
import { Tap } from "../../ui/press/Tap";
import { T } from "../../ui/primitives/T";
import { useTheme } from "../../ui/theme/appearance";
import { focusRing } from "../../ui/theme/focusLook";
import { colors } from "../../ui/theme/tokens";

/**
 * Each name is also a key of `colors`, which is how the figure gets its colour.
 */
export type TileTone = "danger" | "warning" | "success";

type TileProps = {
  label: string;
  value: string;
  sub?: string;
  tone?: TileTone;
  onPress?: () => void;
};

/**
 * Shared by the glass and the pressable around it, so the focus ring follows the tile's corners.
 */
const RADIUS = 20;

/** One figure, large enough to be read from the sofa. */
export const Tile = ({ label, value, sub, tone, onPress }: TileProps) => {
  const { phone } = useLayout();
  const { accent } = useTheme();
  // Belongs on the outermost element alone: on the glass when there is no press handler, else on
  // the Tap. Inside the Tap's column, the basis of 140 or 160 would set a height, not a width.
  const place = [styles.place, { flexBasis: phone ? 140 : 160 }];

  const face = (
    <Glass radius={RADIUS} padding={phone ? 14 : 18} style={[styles.face, !onPress && place]}>
      <T mono size={10} weight="700" color={colors.muted} lines={1} style={styles.label}>
        {label.toUpperCase()}
      </T>
      <T size={phone ? 24 : 30} weight="700" lines={1} color={tone && colors[tone]}>
        {value}
      </T>
      {sub && (
        <T size={13} color={colors.muted} lines={phone ? 2 : 1}>
          {sub}
        </T>
      )}
    </Glass>
  );
  if (!onPress) return face;
  return (
    <Tap
      role="button"
      accessibilityLabel={label}
      onPress={onPress}
      style={({ focused }) => [place, styles.pressable, focusRing(focused, accent.color)]}
    >
      {face}
    </Tap>
  );
};

const styles = StyleSheet.create({
  place: { flexGrow: 1, flexShrink: 1 },
  pressable: { borderRadius: RADIUS },
  face: { gap: 6, flexGrow: 1 },
  label: { letterSpacing: 1 },
});
