/*
 * Draws one track of the queue, with a wide key that jumps to it, a badge for whoever added it,
 * and keys to move or remove it. Its actions come from useAudio and are given the track's place in
 * the whole queue. What can be pressed depends on who is in control, on whether a jam is on and on
 * who added the track.
 */
import { StyleSheet } from "react-native";
import type { AudioQueueItem } from "../../navigation/audio/AudioEngine";
import { useAudio } from "../../navigation/audio/useAudio";
import { Art } from "../../ui/art/Art";
import { Avatar } from "../../ui/kit/Avatar";
import { Keycap } from "../../ui/kit/Keycap";
import { Tap } from "../../ui/press/Tap";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { useTheme } from "../../ui/theme/appearance";
import { colors } from "../../ui/theme/tokens";
import { wideFocus } from "../../ui/theme/wideFocus";

/**
 * A queue item with what its row must know of its surroundings. Place and flags have to match the
 * current queue, because the keys act on a place and not on an id.
 */
export type QueueEntry = {
  id: string;
  item: AudioQueueItem;
  /** In the whole queue. */
  place: number;
  /**
   * Switches off the key that moves to place - 1.
   */
  isFirst: boolean;
  /**
   * Switches off the key that moves to place + 1.
   */
  isLast: boolean;
};

/**
 * Fixed, so a list can work out where rows lie without measuring them. The cover of 40 leaves 6
 * above and below.
 */
export const QUEUE_ROW_HEIGHT = 52;

export const QueueRow = ({ entry, width }: { entry: QueueEntry; width: number }) => {
  const { item, place, isFirst, isLast } = entry;
  const { title, subtitle, cover, addedBy } = item;
  const { accent } = useTheme();
  // Needed to jump to a track. Removing is also open to whoever added the track; one without
  // addedBy can't be removed without control.
  const canControl = useAudio((audio) => audio.canControl);
  // Reduced to a boolean, so the row depends on whether there is a jam and not on its details. The
  // move keys are left out during one, even for those in control.
  const inJam = useAudio((audio) => audio.jam !== null);
  const jump = useAudio((audio) => audio.jump);
  // Takes the old place and the new one: from place 4, up calls move(4, 3) and down calls move(4,
  // 5).
  const move = useAudio((audio) => audio.move);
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
      {!inJam && (
        <>
          <Keycap
            icon="chevronUp"
            size="sm"
            variant="quiet"
            accessibilityLabel={`Move ${title} up`}
            disabled={isFirst}
            onPress={() => move(place, place - 1)}
          />
          <Keycap
            icon="chevronDown"
            size="sm"
            variant="quiet"
            accessibilityLabel={`Move ${title} down`}
            disabled={isLast}
            onPress={() => move(place, place + 1)}
          />
        </>
      )}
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
 * A minWidth of 0 lets the main key and its words become narrower than a long title, which would
 * otherwise push the other keys out of the row.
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
