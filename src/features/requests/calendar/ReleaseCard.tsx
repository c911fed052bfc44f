/*
 * Draws one release as a card: a picture with chips and perhaps a logo over it, then the name and
 * a label. The caller sets the width, and the picture and logo are measured from it. A press opens
 * the entry through useOpenEntry, and entryPage gives the card its page. As it is memoized, a card
 * with unchanged props isn't drawn again along with its day.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import { CardPressable } from "../../../cards/CardPressable";
import { Art } from "../../../ui/art/Art";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";
import type { ReleaseGroup } from "../releases/groupReleases";
import { MineDot } from "./MineDot";
import { KindChip, When } from "./ReleaseChips";
import { entryPage, useOpenEntry } from "./useOpenEntry";

type ReleaseCardProps = { entry: ReleaseGroup; today: string; width: number; preferFocus?: boolean };

/**
 * Used in the style and in the picture's width. If the two differed, the picture would no longer
 * fit exactly inside the border.
 */
const BORDER = 1;

/** What comes out on a day, where there is room for pictures. */
export const ReleaseCard = memo(({ entry, today, width, preferFocus }: ReleaseCardProps) => {
  const open = useOpenEntry();
  const { title, image, label, mine, external } = entry;
  // For a width of 300 the picture is 298 wide, less 1 on each side, and 169 high, from 300 × 9 /
  // 16 = 168.75.
  const art = { width: width - 2 * BORDER, height: Math.round((width * 9) / 16) };
  // An external entry gets no preview. The picture falls back to the backdrop for an empty image
  // as well as a missing one, which ?? would not do. The layers over it let presses through to the
  // card. At a width of 300 the logo may take 135 by 59.
  return (
    <CardPressable
      label={title.name}
      onPress={() => open(entry)}
      preview={external ? undefined : { title, image }}
      page={entryPage(entry)}
      preferFocus={preferFocus}
      testID="release-card"
      style={[styles.card, { width, borderRadius: 14 }]}
    >
      <Box>
        <Art {...art} uri={image || title.backdrop} radius={14} style={styles.art} />
        <Box pointerEvents="none" style={[styles.shade, { borderRadius: 14 }]} />
        <Box pointerEvents="none" style={[styles.chips, { gap: 6, top: 8, left: 8 }]}>
          <When entry={entry} today={today} />
          <KindChip entry={entry} />
        </Box>
        {title.logo && (
          <Box pointerEvents="none" style={[styles.logo, { left: 12, bottom: 10 }]}>
            <Art
              uri={title.logo}
              width={Math.round(width * 0.45)}
              height={Math.round(art.height * 0.35)}
              fit="contain"
              position="left bottom"
              placeholder={false}
            />
          </Box>
        )}
      </Box>
      <Box style={[styles.text, { paddingHorizontal: 8, paddingBottom: 8 }]}>
        <Box style={styles.name}>
          {mine && <MineDot size={8} />}
          <T lines={1} weight="700" size={15} style={styles.shrinks}>
            {title.name}
          </T>
        </Box>
        <T mono lines={1} size={11} color={colors.muted}>
          {label}
        </T>
      </Box>
    </CardPressable>
  );
});

/**
 * The card's border is transparent but still takes its room, which is why the picture is made
 * narrower. A long name shrinks and is cut to one line, so the dot before it stays in view.
 */
const styles = StyleSheet.create({
  card: { gap: 8, borderWidth: BORDER, borderColor: "transparent" },
  art: { borderWidth: 1, borderColor: "rgba(255,255,255,0.16)" },
  shade: {
    position: "absolute",
    left: 0,
    right: 0,
    bottom: 0,
    height: "50%",
    ...web({ backgroundImage: "linear-gradient(180deg, rgba(6,8,12,0), rgba(6,8,12,0.7))" }),
  },
  chips: { position: "absolute", right: 8, flexDirection: "row" },
  logo: { position: "absolute" },
  text: { gap: 2 },
  name: { flexDirection: "row", alignItems: "center", gap: 7 },
  shrinks: { flexShrink: 1 },
});
