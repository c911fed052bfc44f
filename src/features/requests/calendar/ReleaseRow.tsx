/*
 * Draws one release group as a pressable row: picture, title, a line of detail and the two chips.
 * A press goes through the shared opener, which decides where an entry leads. The row is memoised
 * on its two props, so it is drawn again for a new entry object or a new day, but not merely
 * because its list was.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import { CardPressable } from "../../../cards/CardPressable";
import { Art } from "../../../ui/art/Art";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import type { ReleaseGroup } from "../releases/groupReleases";
import { MineDot } from "./MineDot";
import { KindChip, When } from "./ReleaseChips";
import { entryPage, useOpenEntry } from "./useOpenEntry";

/** What comes out on a day, on a phone. */
export const ReleaseRow = memo(({ entry, today }: { entry: ReleaseGroup; today: string }) => {
  const open = useOpenEntry();
  const { title, image, label, mine } = entry;
  // An empty image text falls through to the title's backdrop, which || does and ?? would not. The
  // page falls back to the title's own when the entry has none.
  return (
    <CardPressable
      label={title.name}
      onPress={() => open(entry)}
      page={entryPage(entry) ?? { name: "title", id: title.id }}
      testID="release-row"
      style={styles.row}
    >
      <Art uri={image || title.backdrop} width={124} height={70} radius={10} />
      <Box style={styles.text}>
        <Box style={styles.line}>
          {mine && <MineDot />}
          <T lines={1} weight="700" size={15} style={styles.shrinks}>
            {title.name}
          </T>
        </Box>
        <T mono lines={1} size={10} color={colors.muted}>
          {label}
        </T>
        <Box style={styles.line}>
          <When entry={entry} today={today} />
          <KindChip entry={entry} />
        </Box>
      </Box>
    </CardPressable>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    borderWidth: 1,
    borderColor: "transparent",
    borderRadius: 12,
  },
  text: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 5 },
  line: { flexDirection: "row", alignItems: "center", gap: 6 },
  shrinks: { flexShrink: 1 },
});
