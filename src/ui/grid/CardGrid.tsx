import { type ReactNode, type Ref, useImperativeHandle } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { useFirstFocus } from "../lists/useFirstFocus";
import { GridRow } from "./GridRow";
import { rowsToDraw } from "./gridRows";
import { useGridRows } from "./useGridRows";

export type CardGridHandle = {
  /** The items whose cards are drawn. */
  drawn(): string[];
};

type CardGridProps<Item> = {
  ref?: Ref<CardGridHandle>;
  items: readonly Item[];
  /** How many there are, with those still to be loaded. */
  total?: number;
  /** How many placeholders stand behind the items. */
  loading?: number;
  columns: number;
  gap: number;
  cardWidth: number;
  /** The height of a card's picture. */
  artHeight: number;
  /** The height of what stands below it; corrected once a card has been drawn. */
  textHeight: number;
  /** Draws a card. The same function each time, or every card is drawn anew. */
  draw: (item: Item) => ReactNode;
  /** Called while the end is near, each time the page scrolls or items are added. */
  onNearEnd?: () => void;
  label: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/**
 * Any number of cards in rows. Those near the view are drawn, so that a page of thousands costs what a page of a
 * hundred does.
 */
export const CardGrid = <Item extends { id: string }>({
  ref,
  items,
  total = items.length,
  loading = 0,
  columns,
  gap,
  cardWidth,
  artHeight,
  textHeight,
  draw,
  onNearEnd,
  label,
  style,
  testID,
}: CardGridProps<Item>) => {
  const cells = items.length + loading;
  const count = Math.ceil(cells / columns);
  const grid = useGridRows({ name: testID ?? label, estimate: artHeight + textHeight, gap, columns, count, onNearEnd });
  useFirstFocus(grid.ref, items.length > 0);
  const drawn = rowsToDraw(grid.rows, count, grid.focused);
  useImperativeHandle(ref, () => ({
    drawn: () => drawn.flatMap((row) => items.slice(row * columns, (row + 1) * columns).map(({ id }) => id)),
  }));

  return (
    <View
      ref={grid.ref}
      role="list"
      aria-label={label}
      testID={testID}
      style={[{ height: Math.max(0, count * grid.pitch - gap) }, style]}
    >
      {drawn.map((row, place) => (
        <GridRow
          key={row}
          row={row}
          top={row * grid.pitch}
          items={items}
          cells={cells}
          total={Math.max(total, items.length)}
          columns={columns}
          gap={gap}
          cardWidth={cardWidth}
          artHeight={artHeight}
          textHeight={textHeight}
          draw={draw}
          onFocus={grid.onFocus}
          onHeight={place === 0 ? grid.onHeight : undefined}
        />
      ))}
    </View>
  );
};
