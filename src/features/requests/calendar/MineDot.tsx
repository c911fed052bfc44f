import { Box } from "../../../ui/primitives/Box";
import { useTheme } from "../../../ui/theme/appearance";

/** Before the name of a title that the user follows. */
export const MineDot = ({ size = 8 }: { size?: number }) => {
  const { accent } = useTheme();
  return (
    <Box
      role="img"
      accessibilityLabel="On your shows"
      style={{ width: size, height: size, borderRadius: size / 2, backgroundColor: accent.color }}
    />
  );
};
