import type { Title } from "../../../source/contract/titles";
import { Skeleton } from "../../../ui/kit/Skeleton";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

const LINE_WIDTHS = ["100%", "96%", "62%"] as const;

type OverviewTextProps = { title: Pick<Title, "overview" | "loading">; lines?: number };

/** What a title is about; lists don't carry it, so a page that opens from one waits for it. */
export const OverviewText = ({ title, lines }: OverviewTextProps) => {
  if (title.overview) {
    return (
      <T size={15} weight="500" color={colors.textSoft} lines={lines} style={{ lineHeight: 22 }}>
        {title.overview}
      </T>
    );
  }
  if (!title.loading) return null;
  return (
    <Box style={{ gap: 10, paddingVertical: 5, width: "100%" }}>
      {LINE_WIDTHS.map((width) => (
        <Skeleton key={width} width={width} height={12} radius={6} />
      ))}
    </Box>
  );
};
