/*
 * Shows how a download is doing, and turns the line into a button when it failed with a reason.
 * Pressing or hovering measures the line and keeps its place in anchor, and the popover is open
 * for as long as anchor is set. FailureDetails shows the error there and offers the retry.
 */
import { useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import type { DownloadItem } from "../../../source/contract/downloads";
import { useSource } from "../../../source/SourceProvider";
import { Icon } from "../../../ui/icons/Icon";
import { Keycap } from "../../../ui/kit/Keycap";
import { type AnchorRect, measureAnchorThen } from "../../../ui/overlays/anchor";
import { Popover } from "../../../ui/overlays/Popover";
import { Tap } from "../../../ui/press/Tap";
import type { TapNode } from "../../../ui/press/types";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { focusRing } from "../../../ui/theme/focusLook";
import { colors } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";
import { downloadStatus } from "./downloadStatus";

type StatusLineProps = { item: DownloadItem; size?: number; lines?: number };

/**
 * The quality decides between these: "Original" gets the first, any other the second.
 */
const RETRIES = {
  stored: "Retry continues from where it stopped.",
  converted: "Retry downloads it again from the start (a converted file can't continue).",
};

const FailureDetails = ({ item, anchor, onClose }: { item: DownloadItem; anchor: AnchorRect; onClose: () => void }) => {
  const source = useSource();
  // The toolkit's types leave out what only pages know.
  const pointer = { onMouseLeave: onClose };
  // The popover opens on hover, so it also closes when the pointer leaves its content. Spreading
  // the handler gets it past the type check, which would reject it as a prop written out on View.
  return (
    <Popover anchor={anchor} width={360} onClose={onClose} testID="download-failure">
      <View {...pointer} role="dialog" aria-label="Download failed" style={styles.details}>
        <T mono size={11} weight="700" color={colors.danger}>
          DOWNLOAD FAILED
        </T>
        <T size={14}>{item.error}</T>
        <T size={13} color={colors.muted}>
          {item.quality === "Original" ? RETRIES.stored : RETRIES.converted}
        </T>
        <Keycap
          icon="refresh"
          label="Retry"
          variant="primary"
          size="sm"
          preferFocus
          style={styles.retry}
          onPress={() => {
            // Clears the anchor before the retry. If it stayed set, the popover would go away with
            // the failed state and come back by itself at the next failure.
            onClose();
            void source.resumeDownload(item.id);
          }}
        />
      </View>
    </Popover>
  );
};

/** How a download is doing. One that failed tells more when it is pressed. */
export const StatusLine = ({ item, size = 10, lines = 1 }: StatusLineProps) => {
  const { accent } = useTheme();
  const line = useRef<TapNode>(null);
  const [anchor, setAnchor] = useState<AnchorRect | null>(null);
  const { text, color } = downloadStatus(item);
  // The anchor is set only once the line has been measured, so the popover has a place from its
  // first render.
  const open = () => measureAnchorThen(line.current, setAnchor);
  const status = (
    <T mono size={size} weight="700" lines={lines} color={color} style={styles.text}>
      {text}
    </T>
  );
  // A failure without a reason has nothing more to tell and stays plain text. The hooks have to
  // stay above this return, because the state can change between renders and their order must not.
  if (item.state !== "failed" || !item.error) return status;

  return (
    <>
      <Tap
        ref={line}
        role="button"
        accessibilityLabel={`Download failed: ${item.error}. Show details`}
        aria-expanded={anchor !== null}
        onPress={open}
        onHoverIn={open}
        style={({ focused }) => [styles.failed, focusRing(focused, accent.color), web({ cursor: "help" })]}
      >
        {status}
        <Icon name="info" size={12} color={colors.danger} />
      </Tap>
      {anchor && <FailureDetails item={item} anchor={anchor} onClose={() => setAnchor(null)} />}
    </>
  );
};

/**
 * The text may shrink, which keeps the icon in view beside a long error. The failed line is no
 * wider than its content, so hovering the space next to it opens nothing.
 */
const styles = StyleSheet.create({
  text: { flexShrink: 1, lineHeight: 15 },
  failed: {
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    alignSelf: "flex-start",
    maxWidth: "100%",
    borderRadius: 6,
  },
  details: { padding: 16, gap: 10 },
  retry: { alignSelf: "flex-start" },
});
