/*
 * Draws a labelled group of a heading and a muted line of text, with sizes chosen for television,
 * phone or anything else.
 */
import { TV_TYPE } from "../../ui/metrics/tvMetrics";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";
import { Heading } from "../../ui/primitives/Heading";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";

/** A heading above nothing, which tells what will stand there. */
export const EmptyRow = ({ title, text }: { title: string; text: string }) => {
  // The television is asked about first, so its sizes win if both flags are set.
  const { phone, tv, gutter } = useLayout();
  return (
    <Box role="group" aria-label={title} style={{ paddingHorizontal: gutter, gap: 8 }}>
      <Heading size={tv ? TV_TYPE.rowTitle : phone ? 19 : 26}>{title}</Heading>
      <T size={tv ? TV_TYPE.body : phone ? 14 : 16} color={colors.muted}>
        {text}
      </T>
    </Box>
  );
};
