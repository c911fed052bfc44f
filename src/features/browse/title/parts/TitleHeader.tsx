/*
 * Draws the Back button and its neighbours at the top of a title's page, in one of two forms.
 * Phones hand their keys to PhoneHeader, while other windows get a line that floats over the page
 * between its gutters.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useFeatureParts } from "../../../../navigation/parts/useFeatureParts";
import { PhoneHeader } from "../../../../navigation/phone/PhoneHeader";
import type { Title } from "../../../../source/contract/titles";
import { Keycap } from "../../../../ui/kit/Keycap";
import { useLayout } from "../../../../ui/metrics/useLayout";

type TitleHeaderProps = {
  onBack: () => void;
  /** What can be cast from here, once it is known. */
  casts?: Title;
  /** More buttons beside Back, for which phones have no room. */
  children?: ReactNode;
};

/** The way back, over the art of a title's page. */
export const TitleHeader = ({ onBack, casts, children }: TitleHeaderProps) => {
  const { phone, gutter } = useLayout();
  const { CastKey, DownloadIndicator } = useFeatureParts();
  // Needs both the feature and a title, so the key is missing until the caller passes one.
  const castKey = CastKey && casts && <CastKey title={casts} size="sm" />;
  if (phone) {
    // The download indicator appears only in this form, and children only in the other.
    return (
      <PhoneHeader
        left={
          <Keycap icon="chevronLeft" size="sm" accessibilityLabel="Back" onPress={onBack} style={styles.phoneKey} />
        }
        right={
          <>
            {DownloadIndicator && <DownloadIndicator />}
            {castKey}
          </>
        }
      />
    );
  }
  // With "box-none" the line itself takes no presses, so what lies under its empty stretch stays
  // within reach while the buttons still work.
  return (
    <View pointerEvents="box-none" style={[styles.line, { left: gutter, right: gutter }]}>
      <Keycap icon="chevronLeft" label="Back" size="sm" onPress={onBack} />
      {children}
      <View style={styles.gap} pointerEvents="none" />
      {castKey}
    </View>
  );
};

/**
 * The growing gap pushes the cast key to the right edge.
 */
const styles = StyleSheet.create({
  gap: { flex: 1 },
  phoneKey: { width: 42, height: 42 },
  line: { position: "absolute", top: 96, flexDirection: "row", gap: 10, zIndex: 2 },
});
