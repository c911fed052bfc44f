import type { ComponentProps } from "react";
import { Message } from "../ui/kit/Message";
import { useLayout } from "../ui/metrics/useLayout";
import { Box } from "../ui/primitives/Box";

/** A message where a page's contents would begin. */
export const PageMessage = (message: ComponentProps<typeof Message>) => {
  const { height, gutter } = useLayout();
  return (
    <Box style={{ paddingTop: 0.36 * height, paddingHorizontal: gutter, paddingBottom: 40 }}>
      <Message {...message} />
    </Box>
  );
};
