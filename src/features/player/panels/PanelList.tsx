import { type ReactNode, useRef } from "react";
import { type ScrollView, StyleSheet, View } from "react-native";
import { ListScroll } from "../../../ui/scroll/ListScroll";
import { PanelHeading } from "./PanelHeading";

type PanelListProps = {
  heading?: string;
  gap: number;
  /** How far down the chosen row stands: the list opens there. */
  openAt?: number;
  children: ReactNode;
};

/** A panel's rows. What doesn't fit scrolls. */
export const PanelList = ({ heading, gap, openAt = 0, children }: PanelListProps) => {
  const list = useRef<ScrollView>(null);
  const hasOpened = useRef(false);
  const open = () => {
    if (!hasOpened.current && openAt > 0) list.current?.scrollTo({ y: openAt, animated: false });
    hasOpened.current = true;
  };
  return (
    <View style={styles.panel}>
      {heading && (
        <View style={styles.heading}>
          <PanelHeading>{heading}</PanelHeading>
        </View>
      )}
      <ListScroll
        ref={list}
        onContentSizeChange={open}
        style={styles.list}
        contentContainerStyle={[styles.rows, { gap }]}
      >
        {children}
      </ListScroll>
    </View>
  );
};

const styles = StyleSheet.create({
  panel: { flexShrink: 1, paddingTop: 12 },
  heading: { paddingHorizontal: 18, paddingTop: 6, paddingBottom: 4 },
  list: { flexGrow: 0, flexShrink: 1 },
  // Room for the outline of the row that has the focus.
  rows: { paddingHorizontal: 16, paddingTop: 6, paddingBottom: 18 },
});
