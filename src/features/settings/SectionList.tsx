import type { ReactNode } from "react";
import { StyleSheet, View, type ViewProps } from "react-native";
import { useBarsRoom } from "../../navigation/page/barsRoom";
import { usePageTop } from "../../navigation/page/usePageTop";
import { FocusEntry } from "../../ui/focus/FocusEntry";
import { TV_CANVAS } from "../../ui/metrics/tvMetrics";
import { useLayout, useTvSafeArea } from "../../ui/metrics/useLayout";
import type { TapNode } from "../../ui/press/types";
import { Box } from "../../ui/primitives/Box";
import { SidePane } from "../../ui/scroll/SidePane";

// Where the page itself moves the focus, it enters such a group at what is selected in it.
const marked = { dataSet: { focusSelected: "1" } } as ViewProps;

/** On a television, focus that comes into the list goes to the opened section's button. */
export const SectionList = ({ openSection, children }: { openSection: TapNode | null; children: ReactNode }) => {
  const { tv } = useLayout();
  if (!tv) return children;
  return (
    <FocusEntry {...marked} testID="settings-sections" target={openSection} style={styles.list}>
      {children}
    </FocusEntry>
  );
};

/** The page's heading, with the space below it. */
const HEADING = 63;
/** Of the panel around the buttons, which scroll up to its edges. */
const PADDING = 20;

/** The buttons of the list. On a television they scroll by themselves, so that the opened section stays in view. */
export const SectionButtons = ({ children }: { children: ReactNode }) => {
  const { tv } = useLayout();
  const safeArea = useTvSafeArea();
  const pageTop = usePageTop();
  const barsRoom = useBarsRoom();
  if (!tv) return <Box style={styles.keys}>{children}</Box>;
  const height = TV_CANVAS.height - pageTop - HEADING - Math.max(safeArea.y, barsRoom);
  return (
    <SidePane style={[styles.pane, { maxHeight: height }]} contentContainerStyle={[styles.keys, styles.inPane]}>
      {children}
    </SidePane>
  );
};

type SectionPlaceProps = { onPlace?: (place: TapNode | null) => void; children: ReactNode };

/** Stands around one button of the list, where a television's focus can be sent. */
export const SectionPlace = ({ onPlace, children }: SectionPlaceProps) => {
  const { tv } = useLayout();
  if (!tv) return children;
  return (
    <View ref={onPlace as (view: View | null) => void} collapsable={false}>
      {children}
    </View>
  );
};

// As high as what stands beside it, so that the list is reached from far below it, too.
const styles = StyleSheet.create({
  list: { alignSelf: "stretch" },
  keys: { gap: 8 },
  pane: { margin: -PADDING, borderRadius: 24 },
  inPane: { padding: PADDING },
});
