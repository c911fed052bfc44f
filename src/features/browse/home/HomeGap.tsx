import { useOnline } from "../../../source/hooks/useOnline";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";

/** Stands above the rows while some of them couldn't be read. Without a connection, a banner tells as much. */
export const HomeGap = ({ onRetry }: { onRetry: () => void }) => {
  const { gutter } = useLayout();
  if (!useOnline()) return null;
  return (
    <Box style={{ paddingHorizontal: gutter, paddingBottom: 20 }}>
      <LoadFailed inline title="Some of home didn't load." testID="home-gap" onRetry={onRetry} />
    </Box>
  );
};
