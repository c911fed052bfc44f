/*
 * Draws one line of a grid as an absolutely placed strip at the given top, with one slot for each
 * column that still has a cell. A slot whose item has loaded gets a GridCell around the caller's
 * drawing, and the others get a Skeleton. Focus and, where wanted, the laid-out height go back up
 * through the callbacks.
 */
import { memo, type ReactNode } from "react";
import { StyleSheet } from "react-native";
import { FocusTrap } from "../focus/FocusTrap";
import { useLineWays } from "../focus/useLineWays";
import { Skeleton } from "../kit/Skeleton";
import { Box } from "../primitives/Box";
import { GridCell } from "./GridCell";

type GridRowProps<Item> = {
  row: number;
  top: number;
  items: readonly Item[];
  /** Cards and placeholders. */
  cells: number;
  total: number;
  columns: number;
  gap: number;
  cardWidth: number;
  artHeight: number;
  textHeight: number;
  draw: (item: Item) => ReactNode;
  onFocus: (row: number) => void;
  onHeight?: (height: number) => void;
};

const Row = <Item extends { id: string }>(props: GridRowProps<Item>) => {
  const { row, top, items, cells, total, columns, gap, draw, onFocus, onHeight } = props;
  const first = row * columns;
  // The last row may be short: with 7 columns and 17 cells, row 2 starts at 14 and draws 3.
  const count = Math.min(columns, cells - first);
  return (
    <FocusTrap
      ways={useLineWays()}
      role="presentation"
      style={[styles.row, { top, gap }]}
      onFocus={() => onFocus(row)}
      onLayout={onHeight && (({ nativeEvent }) => onHeight(nativeEvent.layout.height))}
    >
      {Array.from({ length: count }, (_, column) => {
        const item = items[first + column];
        // Keyed by column while there is no id; once the item arrives the key changes, so the
        // placeholder is replaced and not reused.
        if (!item) return <Placeholder key={column} {...props} />;
        return (
          <GridCell key={item.id} place={first + column + 1} total={total}>
            {draw(item)}
          </GridCell>
        );
      })}
    </FocusTrap>
  );
};

/**
 * The cast keeps the type parameter, which memo would lose. Rows skip a render only while their
 * props, such as items and draw, stay identical.
 */
export const GridRow = memo(Row) as typeof Row;

type PlaceholderProps = Pick<GridRowProps<never>, "cardWidth" | "artHeight" | "textHeight">;

const Placeholder = ({ cardWidth, artHeight, textHeight }: PlaceholderProps) => (
  <Box aria-hidden style={{ height: artHeight + textHeight }}>
    <Skeleton width={cardWidth} height={artHeight} />
  </Box>
);

const styles = StyleSheet.create({
  row: { position: "absolute", left: 0, right: 0, flexDirection: "row" },
});
