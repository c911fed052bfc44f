import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { PanelHeading } from "./PanelHeading";

/** One of several things that a panel lets choose. */
export const Section = ({ heading, testID, children }: { heading: string; testID?: string; children: ReactNode }) => (
  <View style={styles.section} testID={testID}>
    <PanelHeading>{heading}</PanelHeading>
    {children}
  </View>
);

const styles = StyleSheet.create({ section: { gap: 10 } });
