/*
 * Draws one of three things for an album, playlist or book: a download key, its progress while
 * saving, or the size on the device with a key to remove it. Whether something is saved comes from
 * the source's own list, while progress and failure live only in this component. It draws nothing
 * where the source cannot save offline, or where downloading is not allowed and nothing is saved
 * yet.
 */
import { type Ref, useRef, useState } from "react";
import { StyleSheet } from "react-native";
import { failureSentence } from "../../lib/failureReason";
import { formatSize } from "../../lib/formatSize";
import type { SavedKind } from "../../source/contract/savedMedia";
import { useMayDownload } from "../../source/deviceDownloads/useMayDownload";
import { useSourceValue } from "../../source/hooks/useSourceValue";
import { useSource } from "../../source/SourceProvider";
import { useFocusWhenGone } from "../../ui/focus/useFocusWhenGone";
import { Keycap } from "../../ui/kit/Keycap";
import type { KeySize } from "../../ui/kit/keyLook";
import type { TapNode } from "../../ui/press/types";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";

type SaveOfflineKeyProps = { kind: SavedKind; id: string; size?: KeySize };

/** Keeps an album, a playlist or a book on the device, and removes it from there. */
export const SaveOfflineKey = ({ kind, id, size = "lg" }: SaveOfflineKeyProps) => {
  const source = useSource();
  const bytes = useSourceValue(
    ({ savedOffline }) => savedOffline().find((entry) => entry.kind === kind && entry.id === id)?.bytes,
  );
  const [progress, setProgress] = useState<number>();
  const [failure, setFailure] = useState<string>();
  // Compared with undefined because 0 is a real value: saving has begun, but nothing has arrived.
  const isSaving = progress !== undefined;
  // While saving, an entry that already appears in the list does not yet count, so the progress
  // stays up until the save has ended.
  const isSaved = !isSaving && bytes !== undefined;
  const key = useRef<TapNode>(null);
  useFocusWhenGone(key, String(isSaved));
  const isAllowed = useMayDownload();
  // Stands below the hooks, which React needs to run in the same order on every draw.
  if (!source.canSaveOffline()) return null;

  const save = async () => {
    setFailure(undefined);
    // Disables the key at once, before the first report, so a second press cannot start another
    // save.
    setProgress(0);
    try {
      // Reports are shares of 1: 0.42 is shown as 42%.
      await source.saveOffline(kind, id, setProgress);
    } catch (error) {
      setFailure(failureSentence(error));
    }
    // Reached after success and failure alike; otherwise the key would stay disabled.
    setProgress(undefined);
  };

  // Comes before the check on downloading, so what is saved can still be removed where new
  // downloads are not allowed.
  if (isSaved) return <Saved ref={key} kind={kind} id={id} bytes={bytes} />;
  if (!isAllowed) return null;
  const purpose = kind === "book" ? "Download to listen or read offline" : "Download to listen offline";
  return (
    <Box style={styles.column}>
      <Keycap
        ref={key}
        icon="download"
        label={isSaving ? `SAVING · ${Math.round(progress * 100)}%` : "Download"}
        accessibilityLabel={isSaving ? undefined : purpose}
        size={size}
        disabled={isSaving}
        testID="save-offline"
        onPress={() => void save()}
      />
      {failure && (
        <T role="alert" size={12} color={colors.warning}>
          {failure}
        </T>
      )}
    </Box>
  );
};

type SavedProps = { ref: Ref<TapNode>; kind: SavedKind; id: string; bytes: number };

/**
 * Removing takes two presses on the same key: the first turns it into a question, the second
 * removes.
 */
const Saved = ({ ref, kind, id, bytes }: SavedProps) => {
  const source = useSource();
  const [asks, setAsks] = useState(false);
  const remove = async () => {
    // A failure is not shown. The question is withdrawn either way, and an entry that is still
    // there can be tried again.
    await source.removeOffline(kind, id).catch(() => {});
    setAsks(false);
  };
  return (
    <Box style={styles.row}>
      <T mono size={11} weight="700" color={colors.muted} testID="saved-offline">
        {`ON THIS DEVICE · ${formatSize(bytes)}`}
      </T>
      <Keycap
        ref={ref}
        icon="trash"
        label={asks ? "Remove it from this device?" : "Remove"}
        name="remove"
        size="sm"
        variant={asks ? "danger" : "default"}
        testID="save-offline-remove"
        onPress={() => (asks ? void remove() : setAsks(true))}
      />
    </Box>
  );
};

const styles = StyleSheet.create({
  column: { gap: 8 },
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 10 },
});
