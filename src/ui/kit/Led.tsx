import { Box } from "../primitives/Box";
import { useTheme } from "../theme/appearance";
import { web } from "../theme/web";

type LedProps = { on: boolean; size?: number; color?: string };

/** A status light; the text beside it tells what it stands for. */
export const Led = ({ on, size = 10, color }: LedProps) => {
  const { accent } = useTheme();
  const light = color ?? accent.color;
  return (
    <Box
      aria-hidden
      style={[
        { width: size, height: size, borderRadius: size / 2, backgroundColor: on ? light : "rgba(255,255,255,0.14)" },
        on && web({ boxShadow: `0 0 ${size}px ${light}` }),
      ]}
    />
  );
};
