import { Fragment, type ReactNode } from "react";
import { View } from "react-native";
import { Box } from "../primitives/Box";
import { GridCell } from "./GridCell";
import { rowsToDraw } from "./gridRows";
import { useGridRows } from "./useGridRows";

type LongListProps<Item> = {
  /** Tells the list from others of its screen. */
  name: string;
  items: readonly Item[];
  /** The one that is drawn wherever the list stands, and may be taller than the others. */
  openId?: string;
  /** What the others take; corrected once one has been drawn. */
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
  const measured = drawn.find((row) => row !== open);
  const roomFor = (rows: number) => rows > 0 && <Box style={{ height: rows * grid.pitch - gap }} />;
  return (
    <View ref={grid.ref} role="list" style={{ gap }}>
      {drawn.map((row, place) => {
        const item = items[row]!;
        return (
          <Fragment key={item.id}>
            {roomFor(row - (drawn[place - 1] ?? -1) - 1)}
            <View
              role="presentation"
              onFocus={() => grid.onFocus(row)}
              onLayout={row === measured ? ({ nativeEvent }) => grid.onHeight(nativeEvent.layout.height) : undefined}
            >
              <GridCell place={row + 1} total={count}>
                {draw(item)}
              </GridCell>
            </View>
          </Fragment>
        );
      })}
      {roomFor(count - 1 - (drawn.at(-1) ?? -1))}
    </View>
  );
};
