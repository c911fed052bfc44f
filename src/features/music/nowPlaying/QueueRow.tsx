/*
 * Draws one song of the queue: pressing it jumps there, and keys beside it move or remove it. The
 * row speaks to the player in places of the whole queue, taken from its entry. Rights and the Jam
 * decide which of this is offered: playing needs control, moving is for listening alone, and
 * removing is also open to whoever added the song.
 */
import type { RefObject } from "react";
import { StyleSheet } from "react-native";
import { useAudio } from "../../../source/audio/useAudio";
import { Art } from "../../../ui/art/Art";
import { Avatar } from "../../../ui/kit/Avatar";
import { Keycap } from "../../../ui/kit/Keycap";
import { Tap } from "../../../ui/press/Tap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { wideFocus } from "../../../ui/theme/wideFocus";
import { MoveButtons, type Moved } from "./MoveButtons";
import type { QueueEntry } from "./QueueEntry";

/**
 * Also handed to the grid as the height of a card. The row's style uses the same constant, so that
 * the reckoned and the drawn height agree.
 */
export const QUEUE_ROW_HEIGHT = 52;

/**
 * The ref only passes through to the move keys; the row itself neither reads nor writes it.
 */
type QueueRowProps = { entry: QueueEntry; width: number; moved: RefObject<Moved | null> };

export const QueueRow = ({ entry, width, moved }: QueueRowProps) => {
  // Counted from the start of the whole queue, not from the first row. With index 2, the first
  // row's place is 3, and that is what jump and removal get.
  const { item, place } = entry;
  const { title, subtitle, cover, addedBy } = item;
  const { accent } = useTheme();
  // Without control the song can't be jumped to, but a member's own song can still be removed. A
  // song without a known adder counts as somebody else's there.
  const canControl = useAudio((audio) => audio.canControl);
  // In a Jam the move keys are left out altogether, not just disabled.
  const inJam = useAudio((audio) => audio.jam !== null);
  const jump = useAudio((audio) => audio.jump);
  const removeAt = useAudio((audio) => audio.removeAt);
  return (
    <Box style={[styles.row, { width }]}>
      <Tap
        role="button"
        accessibilityLabel={`Play ${title}`}
        disabled={!canControl}
        onPress={() => jump(place)}
        style={({ hovered, focused }) => [styles.main, hovered && styles.hovered, wideFocus(focused, accent.color)]}
      >
        <Art uri={cover} alt="" width={40} height={40} radius={8} />
        <Box style={styles.words}>
          <T weight="700" size={14} lines={1}>
            {title}
          </T>
          <T size={12} lines={1} color={colors.muted}>
            {subtitle}
          </T>
        </Box>
      </Tap>
      {addedBy && (
        <Box role="img" aria-label={addedBy.isMe ? "Added by you" : `Added by ${addedBy.name}`}>
          <Avatar name={addedBy.name} color={addedBy.color} size={24} />
        </Box>
      )}
      {!inJam && <MoveButtons entry={entry} moved={moved} />}
      <Keycap
        icon="close"
        size="sm"
        variant="quiet"
        accessibilityLabel={`Remove ${title} from queue`}
        disabled={!canControl && !addedBy?.isMe}
        onPress={() => removeAt(place)}
      />
    </Box>
  );
};

/**
 * The pressable part fills the row's height and all the width that the keys leave. Its least width
 * of 0 lets long titles be cut within one line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", height: QUEUE_ROW_HEIGHT },
  main: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    minWidth: 0,
    height: "100%",
    paddingHorizontal: 6,
    borderRadius: 10,
  },
  hovered: { backgroundColor: "rgba(255,255,255,0.06)" },
  words: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: 0, gap: 2 },
});
