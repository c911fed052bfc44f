/*
 * Puts a Back key at the top of a page: inside PhoneHeader on phones, elsewhere in a line laid
 * over the art.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { PhoneHeader } from "../../../navigation/phone/PhoneHeader";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";

type TitleHeaderProps = {
  onBack: () => void;
  /** More keys beside Back, for which phones have no room. */
  children?: ReactNode;
};

/** The way back, over the art of a title's page. */
export const TitleHeader = ({ onBack, children }: TitleHeaderProps) => {
  const { phone, gutter, tvUnit } = useLayout();
  if (phone) {
    return (
      <PhoneHeader
        left={
          <Keycap icon="chevronLeft" size="sm" accessibilityLabel="Back" onPress={onBack} style={styles.phoneKey} />
        }
      />
    );
  }
  // Divides the television's scale out of the gutter: 96 at a tvUnit of 2 becomes 48.
  const side = gutter / tvUnit;
  return (
    <View pointerEvents="box-none" style={[styles.line, { left: side, right: side }]}>
      <Keycap icon="chevronLeft" label="Back" size="sm" onPress={onBack} />
      {children}
    </View>
  );
};

/**
 * The line spans the page's width, so its box-none matters: without it, the gaps between keys
 * would swallow presses meant for what lies below.
 */
const styles = StyleSheet.create({
  phoneKey: { width: 42, height: 42 },
  line: { position: "absolute", top: 96, flexDirection: "row", gap: 10, zIndex: 2 },
});
