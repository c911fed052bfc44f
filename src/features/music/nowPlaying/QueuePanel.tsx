/*
 * Lists the songs behind the current one. Each queue item becomes an entry that knows its place in
 * the whole queue and whether it is at an end of the list, so that the rows can act on the player
 * by place. All rows share one ref, by which a moved song finds its focus again.
 */
import { useCallback, useDeferredValue, useMemo, useRef } from "react";
import { useAudio } from "../../../source/audio/useAudio";
import { CardGrid } from "../../../ui/grid/CardGrid";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import type { Moved } from "./MoveButtons";
import type { QueueEntry } from "./QueueEntry";
import { QUEUE_ROW_HEIGHT, QueueRow } from "./QueueRow";

/** What comes after the song that plays. */
export const QueuePanel = ({ width }: { width: number }) => {
  const queue = useAudio((audio) => audio.queue);
  // A press on "Next" doesn't wait for a long list.
  const index = useDeferredValue(useAudio((audio) => audio.index));
  const inJam = useAudio((audio) => audio.jam !== null);
  // With 5 songs and index 2, the entries get the places 3 and 4 and the ids "0" and "1". Once the
  // last song plays, the list is empty and the hint is shown.
  const entries = useMemo<QueueEntry[]>(
    () =>
      queue.slice(index + 1).map((item, behind) => ({
        id: String(behind),
        item,
        place: index + 1 + behind,
        isFirst: behind === 0,
        isLast: index + 1 + behind === queue.length - 1,
      })),
    [queue, index],
  );
  // Held above the rows, because a moved song is drawn by another row than the one that was
  // pressed.
  const moved = useRef<Moved>(null);
  // Stays the same function until the width changes, so that a new drawing of the panel alone
  // gives the grid no new one.
  const draw = useCallback((entry: QueueEntry) => <QueueRow entry={entry} width={width} moved={moved} />, [width]);
  return (
    <Box style={{ gap: 12 }}>
      <Eyebrow>{inJam ? "SHARED QUEUE · ANYONE IN THE JAM CAN ADD" : `UP NEXT · ${entries.length}`}</Eyebrow>
      {entries.length === 0 ? (
        <T color={colors.muted}>Nothing queued. Use “Play next” or “Add to queue” from any song's menu.</T>
      ) : (
        <CardGrid
          items={entries}
          columns={1}
          gap={4}
          cardWidth={width}
          artHeight={QUEUE_ROW_HEIGHT}
          textHeight={0}
          draw={draw}
          label="Up next"
          testID="queue"
        />
      )}
    </Box>
  );
};
