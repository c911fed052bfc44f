import { type RefObject, useEffect, useState } from "react";
import { StyleSheet, type ViewStyle } from "react-native";
import { useWindowSize } from "../metrics/useWindowSize";
import { type AnchorRect, measureAnchorThen } from "../overlays/anchor";
import type { TapNode } from "../press/types";
import { Box } from "../primitives/Box";
import { T } from "../primitives/T";

/** How far it may reach beyond the button. */
const REACH = 80;
/** Buttons as near to the top as this belong to a bar, which has no room above them. */
const BAR = 0.18;

type Size = { width: number; height: number };

const placeAt = ({ left, top, width, height }: AnchorRect, screen: Size): ViewStyle => {
  const upright: ViewStyle =
    top + height < BAR * screen.height ? { top: "100%", paddingTop: 14 } : { bottom: "100%", paddingBottom: 10 };
  if (left + width + REACH > screen.width) return { ...upright, left: -2 * REACH, right: 0, alignItems: "flex-end" };
  if (left < REACH) return { ...upright, left: 0, right: -2 * REACH, alignItems: "flex-start" };
  return { ...upright, left: -REACH, right: -REACH, alignItems: "center" };
};

/** Names a television's focused button that shows an icon alone, as a browser does below a mouse. */
export const NameTag = ({ button, name }: { button: RefObject<TapNode | null>; name: string }) => {
  const screen = useWindowSize();
  const [place, setPlace] = useState<ViewStyle>();
  // No layout effect: where a page gives the focus back, the button isn't known again before those have run.
  // biome-ignore lint/correctness/useExhaustiveDependencies: it stays where it was drawn first
  useEffect(() => {
    measureAnchorThen(button.current, (box) => box && setPlace(placeAt(box, screen)));
  }, [button]);
  if (!place) return null;
  return (
    <Box aria-hidden pointerEvents="none" style={[styles.row, place]}>
      <T size={14} weight="700" lines={1} style={styles.tag}>
        {name}
      </T>
    </Box>
  );
};

const styles = StyleSheet.create({
  row: { position: "absolute" },
  tag: {
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 8,
    overflow: "hidden",
    backgroundColor: "rgba(6,8,12,0.9)",
  },
});
