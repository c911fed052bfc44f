import { Children, type ReactNode, useRef, useState } from "react";
import { StyleSheet } from "react-native";
import { FocusTrap } from "../../ui/focus/FocusTrap";
import { useLineWays } from "../../ui/focus/useLineWays";
import { Keycap } from "../../ui/kit/Keycap";
import { CardStrip } from "../../ui/lists/CardStrip";
import type { StripHandle } from "../../ui/lists/stripProps";
import { TV_TYPE } from "../../ui/metrics/tvMetrics";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";
import { Heading } from "../../ui/primitives/Heading";
import { useTheme } from "../../ui/theme/appearance";
import { rowMeasures } from "./rowMeasures";

type RowProps = {
  /** The heading, and what assistive technology calls the row. */
  title: string;
  /** Every card has the same width. */
  itemWidth: number;
  /** The row is known to be in view when it is first drawn. */
  inView?: boolean;
  /** Stands after the heading. */
  action?: ReactNode;
  /** Called again and again while the last cards are near. */
  onNearEnd?: () => void;
  /** The strip of cards carries it behind "cards-". */
  testID?: string;
  /** The cards, each with its own key. */
  children: ReactNode;
};

/** Browsers round where a row stands. */
const ROUNDING = 2;

/** A heading above a strip of cards that scrolls sideways. */
export const Row = ({ title, itemWidth, inView, action, onNearEnd, testID, children }: RowProps) => {
  const layout = useLayout();
  const { phone, tv, gutter, width } = layout;
  const { density } = useTheme();
  const strip = useRef<StripHandle>(null);
  const [atStart, setAtStart] = useState(true);
  /** The farthest place, once the row stands there. It moves when cards are added. */
  const [endReached, setEndReached] = useState<number>();
  const hasKeys = !phone && !tv;
  const { gap, inset, heading, belowHeading, page } = rowMeasures(layout, itemWidth, density);
  const end = Children.toArray(children).length * (itemWidth + gap) - gap + 2 * inset.side - width;
  const follow = (x: number) => {
    setAtStart(x <= 0);
    setEndReached(x >= end - ROUNDING ? end : undefined);
  };

  return (
    <Box role="group" aria-label={title} testID={testID} style={{ gap: belowHeading }}>
      <Box style={[styles.head, heading, { paddingHorizontal: gutter }]}>
        <Heading size={tv ? TV_TYPE.rowTitle : phone ? 19 : 26} lines={1} style={styles.title}>
          {title}
        </Heading>
        {action}
        {hasKeys && (
          <>
            <Keycap
              icon="chevronLeft"
              size="sm"
              accessibilityLabel={`Scroll ${title} back`}
              disabled={atStart}
              onPress={() => strip.current?.scrollBy(-page)}
            />
            <Keycap
              icon="chevronRight"
              size="sm"
              accessibilityLabel={`Scroll ${title} forward`}
              disabled={end <= ROUNDING || endReached === end}
              onPress={() => strip.current?.scrollBy(page)}
            />
          </>
        )}
      </Box>
      <FocusTrap ways={useLineWays()}>
        <CardStrip
          ref={strip}
          name={testID ?? title}
          itemWidth={itemWidth}
          gap={gap}
          width={width}
          inset={inset}
          inView={inView}
          onScrolled={hasKeys ? follow : undefined}
          onNearEnd={onNearEnd}
          testID={testID && `cards-${testID}`}
        >
          {children}
        </CardStrip>
      </FocusTrap>
    </Box>
  );
};

const styles = StyleSheet.create({
  // Above the strip, whose room for glowing cards reaches up here.
  head: { flexDirection: "row", alignItems: "center", gap: 12, zIndex: 1 },
  title: { flexGrow: 1, flexShrink: 1 },
});
