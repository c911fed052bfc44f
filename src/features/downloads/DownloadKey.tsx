/*
 * Draws the download button of a film or an episode and keeps its icon, badge, strip and texts in
 * step with the state of the download. The item comes from the downloads provider; without one,
 * the button simply offers to download. A press changes nothing here: it measures the button and
 * hands over to the picker.
 */
import { type ComponentProps, useRef } from "react";
import { StyleSheet } from "react-native";
import type { FeatureParts } from "../../navigation/parts/FeatureParts";
import type { DownloadItem } from "../../source/contract/downloads";
import { useDownloadFor } from "../../source/deviceDownloads/DownloadsProvider";
import { Icon } from "../../ui/icons/Icon";
import { Keycap } from "../../ui/kit/Keycap";
import { measureAnchorThen } from "../../ui/overlays/anchor";
import type { TapNode } from "../../ui/press/types";
import { Box } from "../../ui/primitives/Box";
import { useTheme } from "../../ui/theme/appearance";
import { colors } from "../../ui/theme/tokens";
import { useDownloadPicker } from "./picker/DownloadPickerProvider";
import { isInFlight, percentOf } from "./progress/overallProgress";
import { useDownloadsOffered } from "./useDownloadsOffered";

/**
 * Derived from the slot in FeatureParts, so the two can't disagree. NonNullable is needed because
 * ComponentProps takes no undefined component.
 */
type DownloadKeyProps = ComponentProps<NonNullable<FeatureParts["DownloadKey"]>>;

/**
 * For screen readers. A failed item named "episode" is spoken as "Download failed: episode,
 * retry", and without a name as "Download failed, retry".
 */
const spokenLabel = (item: DownloadItem | undefined, name = "") => {
  const after = (start: string, between = " ") => (name ? start + between + name : start);
  switch (item?.state) {
    case undefined:
      return after("Download");
    case "done":
      return after("Downloaded");
    case "failed":
      return `${after("Download failed", ": ")}, retry`;
    case "queued":
      return after("Queued for download", ": ");
    default:
      return `${after("Downloading")}, ${percentOf(item?.progress ?? 0)}`;
  }
};

const shownLabel = (item: DownloadItem | undefined) => {
  // Worked out before it is known whether there is an item, hence the 0; without an item the
  // answer is "Download" anyway.
  const progress = percentOf(item?.progress ?? 0);
  const labels = { done: "Downloaded", queued: "Queued", downloading: progress, paused: progress, failed: "Retry" };
  return item ? labels[item.state] : "Download";
};

const DoneBadge = () => (
  <Box style={styles.done}>
    <Icon name="check" size={10} color={colors.onAccent} strokeWidth={4} />
  </Box>
);

/** Along the button's lower edge. */
const ProgressStrip = ({ item: { state, progress } }: { item: DownloadItem }) => {
  const { accent } = useTheme();
  // At least 4%, so that a download that has barely begun still shows: 0.01 gives 4%, 0.426 gives
  // 43%.
  const width = `${Math.max(4, Math.round(progress * 100))}%` as const;
  return (
    <Box style={styles.track}>
      <Box style={[styles.strip, { width, backgroundColor: state === "paused" ? colors.warning : accent.color }]} />
    </Box>
  );
};

/** Tells whether a film or an episode is on this device, and opens the picker of its downloads. */
export const DownloadKey = ({ titleId, episodeId, size = "lg", label, name }: DownloadKeyProps) => {
  const isOffered = useDownloadsOffered();
  const item = useDownloadFor(titleId, episodeId);
  const openPicker = useDownloadPicker();
  const key = useRef<TapNode>(null);
  // An item that exists keeps its button even where downloads aren't offered. The return has to
  // stay below the hooks, which React needs in the same order on each render.
  if (!isOffered && !item) return null;

  // "episode" is only a word to speak when no name was given, so the picker below gets undefined
  // in its place.
  const spokenName = name ?? (episodeId ? "episode" : undefined);
  // The button is measured at the press, so the picker opens from where the button is at that
  // moment.
  const open = () =>
    measureAnchorThen(key.current, (from) =>
      openPicker({ titleId, episodeId, name: spokenName === "episode" ? undefined : spokenName, from }),
    );
  return (
    <Keycap
      ref={key}
      testID="download-key"
      name={`download ${episodeId ?? titleId}`}
      icon={item?.state === "failed" ? "refresh" : "download"}
      size={size}
      label={label ? shownLabel(item) : undefined}
      square={!label}
      accessibilityLabel={spokenLabel(item, spokenName)}
      onPress={open}
    >
      {item?.state === "done" && <DoneBadge />}
      {item && isInFlight(item) && <ProgressStrip item={item} />}
    </Keycap>
  );
};

/**
 * The badge reaches 6 beyond the corner, and its radius of half its size makes it a circle. The
 * track clips the strip to its own rounded ends.
 */
const styles = StyleSheet.create({
  done: {
    position: "absolute",
    top: -6,
    right: -6,
    width: 18,
    height: 18,
    borderRadius: 9,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: colors.success,
  },
  track: {
    position: "absolute",
    left: 7,
    right: 7,
    bottom: 4,
    height: 3,
    borderRadius: 2,
    overflow: "hidden",
    backgroundColor: "rgba(255,255,255,0.18)",
  },
  strip: { height: 3, borderRadius: 2 },
});
