import type { ComponentProps, ReactNode } from "react";
import { Message } from "../ui/kit/Message";
import { useLayout } from "../ui/metrics/useLayout";
import { Box } from "../ui/primitives/Box";

/** Where a page's contents would begin. */
export const PageMiddle = ({ children }: { children: ReactNode }) => {
  const { height, gutter } = useLayout();
  return <Box style={{ paddingTop: 0.36 * height, paddingHorizontal: gutter, paddingBottom: 40 }}>{children}</Box>;
};

/** A message in the place of a page's contents. */
export const PageMessage = (message: ComponentProps<typeof Message>) => (
  <PageMiddle>
    <Message {...message} />
  </PageMiddle>
);
