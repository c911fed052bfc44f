/*
 * Lists the unfinished downloads in a card, with one button for the whole queue. The panel filters
 * the items and hands QueueButton both lists: the active ones decide what it does, the full one
 * tells when an item has come or gone. With nothing active there is no card.
 */
import { useRef } from "react";
import { StyleSheet } from "react-native";
import type { DownloadItem } from "../../../source/contract/downloads";
import { useSource } from "../../../source/SourceProvider";
import { useFocusWhenGone } from "../../../ui/focus/useFocusWhenGone";
import { Card } from "../../../ui/forms/Card";
import { Keycap } from "../../../ui/kit/Keycap";
import type { TapNode } from "../../../ui/press/types";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { ActiveDownloadRow } from "./ActiveDownloadRow";
import { countsLine } from "./downloadStatus";
import { isActiveDownload, isMoving } from "./overallProgress";

/** Pauses what moves; without that, brings back what stands. */
const QueueButton = ({ items, active }: Record<"items" | "active", readonly DownloadItem[]>) => {
  const source = useSource();
  const key = useRef<TapNode>(null);
  // The joined ids change when an item is added or removed, but not when one merely makes
  // progress.
  useFocusWhenGone(key, items.map(({ id }) => id).join());
  // One moving download is enough to offer the pause. Otherwise each active one is paused or
  // failed.
  if (active.some(isMoving))
    return (
      <Keycap ref={key} size="sm" icon="pauseSmall" label="Pause all" onPress={() => void source.pauseAllDownloads()} />
    );
  // A mix of paused and failed downloads reads "Resume all"; the call is the same either way.
  const allFailed = active.every(({ state }) => state === "failed");
  return (
    <Keycap
      ref={key}
      size="sm"
      icon={allFailed ? "refresh" : "play"}
      label={allFailed ? "Retry all" : "Resume all"}
      onPress={() => void source.resumeAllDownloads()}
    />
  );
};

/** What is on its way to this device. */
export const ActiveDownloadsPanel = ({ items }: { items: readonly DownloadItem[] }) => {
  const active = items.filter(isActiveDownload);
  if (active.length === 0) return null;
  return (
    <Card title="Active downloads" right={<QueueButton items={items} active={active} />}>
      <T mono size={10} weight="700" color={colors.muted} style={styles.counts}>
        {countsLine(active)}
      </T>
      <Box style={styles.rows}>
        {active.map((item) => (
          <ActiveDownloadRow key={item.id} item={item} />
        ))}
      </Box>
    </Card>
  );
};

/**
 * The negative margin pulls the counts up towards the card's title.
 */
const styles = StyleSheet.create({ counts: { marginTop: -8 }, rows: { gap: 16 } });
