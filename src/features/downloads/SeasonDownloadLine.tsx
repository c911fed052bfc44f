/*
 * Shows a season's name with a button that opens the download picker for the whole season. Nothing
 * is downloaded here: a press first measures where the button stands, then hands the title, the
 * season and that place to the picker. Where downloads aren't offered, nothing is rendered.
 */
import { type ComponentProps, useRef } from "react";
import { StyleSheet } from "react-native";
import type { FeatureParts } from "../../navigation/parts/FeatureParts";
import { Keycap } from "../../ui/kit/Keycap";
import { useLayout } from "../../ui/metrics/useLayout";
import { measureAnchorThen } from "../../ui/overlays/anchor";
import type { TapNode } from "../../ui/press/types";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { useDownloadPicker } from "./picker/DownloadPickerProvider";
import { useDownloadsOffered } from "./useDownloadsOffered";

type SeasonDownloadLineProps = ComponentProps<NonNullable<FeatureParts["SeasonDownloadLine"]>>;

/** Above a season's episodes: downloads all of them. */
export const SeasonDownloadLine = ({ title, season }: SeasonDownloadLineProps) => {
  const isOffered = useDownloadsOffered();
  const { phone } = useLayout();
  const openPicker = useDownloadPicker();
  const key = useRef<TapNode>(null);
  // This has to stay below the hooks, as React needs the same ones in the same order on each
  // render.
  if (!isOffered) return null;

  // The picker opens from within the callback, since the button's place is known only once it has
  // been measured.
  const open = () =>
    measureAnchorThen(key.current, (from) =>
      openPicker({ titleId: title.id, seasonId: season.id, scope: "season", name: title.name, from }),
    );
  return (
    <Box style={styles.line}>
      <T size={phone ? 15 : 17} weight="700" lines={1} style={styles.name}>
        {season.name}
      </T>
      <Keycap
        ref={key}
        icon="download"
        size="sm"
        label="Download season"
        accessibilityLabel={`Download ${season.name}`}
        onPress={open}
      />
    </Box>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 12 },
  name: { flexShrink: 1 },
});
