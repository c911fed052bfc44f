import { Box } from "../primitives/Box";
import { useTheme } from "../theme/appearance";
import { web } from "../theme/web";
import { scanBarStyles as styles } from "./scanBarStyles";

/** A light that sweeps along its track while something is looked for. */
export const ScanBar = ({ width }: { width: number }) => {
  const { color } = useTheme().accent;
  const light = web({ boxShadow: `0 0 10px ${color}`, animation: "velmoriaScan 1.1s ease-in-out infinite" });
  return (
    <Box aria-hidden style={[styles.track, { width }]}>
      <Box style={[styles.bar, { backgroundColor: color }, light]} />
    </Box>
  );
};
