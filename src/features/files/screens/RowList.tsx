/*
 * Draws list rows as a grid of one column. A row with an `item` is a video, and a press plays it
 * by the item's key; one without is a folder, and a press goes to the route that the caller makes
 * of its path.
 */
import { useCallback } from "react";
import { useRouter } from "../../../navigation/Router";
import type { Route } from "../../../navigation/routes/Route";
import { CardGrid } from "../../../ui/grid/CardGrid";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import type { ListRow } from "../folders/listRows";
import { FILE_ROW_HEIGHT, FileRow } from "./FileRow";
import { FILES_WIDTH } from "./FilesTop";

type RowListProps = {
  rows: readonly ListRow[];
  label: string;
  /** Where a folder leads. The same function each time. */
  routeOf: (path: string) => Route;
};

const GAP = 10;

/** Folders that open and videos that play. Of thousands, only those near the view are drawn. */
export const RowList = ({ rows, label, routeOf }: RowListProps) => {
  const { width, gutter } = useLayout();
  const { navigate } = useRouter();
  // A row fills the space between the gutters up to FILES_WIDTH: a width of 400 with gutters of 16
  // leaves at most 368.
  const rowWidth = Math.min(FILES_WIDTH, width - 2 * gutter);
  // Stays the same function until one of its dependencies changes; a `routeOf` made anew at each
  // render would undo that.
  const draw = useCallback(
    ({ name, detail, path, ...row }: ListRow) => (
      <Box style={{ width: rowWidth }}>
        <FileRow
          icon={row.item ? "film" : "folder"}
          title={name}
          detail={detail}
          progress={row.item && row.progress}
          onPress={() => navigate(row.item ? { name: "play-file", key: row.item.key } : routeOf(path ?? ""))}
          testID="files-entry"
        />
      </Box>
    ),
    [rowWidth, navigate, routeOf],
  );
  return (
    <CardGrid
      items={rows}
      columns={1}
      gap={GAP}
      cardWidth={rowWidth}
      artHeight={FILE_ROW_HEIGHT}
      textHeight={0}
      draw={draw}
      label={label}
    />
  );
};
