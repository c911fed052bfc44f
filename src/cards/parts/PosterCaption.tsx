import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";

type PosterCaptionProps = { name: string; facts: string; style?: StyleProp<ViewStyle> };

/** The words below a poster. They take the same room in a row, whether there are facts or not. */
export const PosterCaption = ({ name, facts, style }: PosterCaptionProps) => {
  const { phone } = useLayout();
  return (
    <Box style={[styles.text, { minHeight: 34 }, style]}>
      <T lines={1} weight="700" size={phone ? 12 : 14}>
        {name}
      </T>
      {facts !== "" && (
        <T mono lines={1} size={10} color={colors.muted}>
          {facts}
        </T>
      )}
    </Box>
  );
};

const styles = StyleSheet.create({ text: { gap: 2 } });
