import type { ReactNode } from "react";
import { StyleSheet, View, type ViewProps } from "react-native";
import { FocusEntry } from "../ui/focus/FocusEntry";
import { useLayout } from "../ui/metrics/useLayout";
import type { TapNode } from "../ui/press/types";

// Where the page itself moves the focus, it enters such a group at what is selected in it.
const marked = { dataSet: { focusSelected: "1" } } as ViewProps;

/** On a television, focus that comes into the list goes to the opened section's key. */
export const SectionList = ({ openSection, children }: { openSection: TapNode | null; children: ReactNode }) => {
  const { tv } = useLayout();
  if (!tv) return children;
  return (
    <FocusEntry {...marked} testID="settings-sections" target={openSection} style={styles.list}>
      {children}
    </FocusEntry>
  );
};

type SectionPlaceProps = { onPlace?: (place: TapNode | null) => void; children: ReactNode };

/** Stands around one key of the list, where a television's focus can be sent. */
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
const styles = StyleSheet.create({ list: { alignSelf: "stretch" } });
