import { Fragment, type ReactNode } from "react";
import { View } from "react-native";
import { Box } from "../primitives/Box";
import { useKept } from "../visit/useKept";
import { GridCell } from "./GridCell";
import { rowsToDraw } from "./gridRows";
import { useGridRows } from "./useGridRows";

type LongListProps<Item> = {
  /** Tells the list from others of its screen. */
  name: string;
  items: readonly Item[];
  /** The one that is drawn wherever the list stands, and may be taller than the others. */
  openId?: string;
  /** What the others take, more or less; corrected once one has been drawn. */
  rowHeight: number;
  gap: number;
  draw: (item: Item) => ReactNode;
};

/** Any number of rows, one below the other. Those near the view are drawn, and room for the rest. */
export const LongList = <Item extends { id: string }>({
  name,
  items,
  openId,
  rowHeight,
  gap,
  draw,
}: LongListProps<Item>) => {
  const count = items.length;
  const grid = useGridRows({ name, estimate: rowHeight, gap, columns: 1, count });
  const open = items.findIndex(({ id }) => id === openId);
  const drawn = rowsToDraw(grid.rows, count, grid.focused, open);
  // A longer text makes a row taller. What was drawn leaves as much room as it took, or the rows in view would jump.
  const [heights] = useKept<Record<string, number>>(`${name}/heights`, {});
  const heightKey = (row: number) => `${items[row]!.id}/${rowHeight}`;
  const keepHeight = (row: number, height: number) => {
    if (row === open) return;
    const isFirst = Object.keys(heights).length === 0;
    heights[heightKey(row)] = height;
    if (isFirst) grid.onHeight(height);
  };
  const roomFor = (first: number, end: number) => {
    let height = -gap;
    for (let row = first; row < end; row++) height += (heights[heightKey(row)] ?? grid.pitch - gap) + gap;
    return first < end && <Box style={{ height }} />;
  };
  return (
    <View ref={grid.ref} role="list" style={{ gap }}>
      {drawn.map((row, place) => {
        const item = items[row]!;
        return (
          <Fragment key={item.id}>
            {roomFor((drawn[place - 1] ?? -1) + 1, row)}
            <View
              role="presentation"
              onFocus={() => grid.onFocus(row)}
              onLayout={({ nativeEvent }) => keepHeight(row, nativeEvent.layout.height)}
            >
              <GridCell place={row + 1} total={count}>
                {draw(item)}
              </GridCell>
            </View>
          </Fragment>
        );
      })}
      {roomFor((drawn.at(-1) ?? -1) + 1, count)}
    </View>
  );
};
