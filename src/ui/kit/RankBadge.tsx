/*
 * Draws a rank as a small square badge that widens with its number. The rank picks a medal or
 * none, and that choice together with `compact` picks the measures and the colours. Screen readers
 * get one image label with the number, whichever look is drawn.
 */
import { StyleSheet } from "react-native";
import { Box } from "../primitives/Box";
import { T } from "../primitives/T";
import { glassSheen } from "../theme/glass";
import { type Medal, medals } from "../theme/tokens";
import { web } from "../theme/web";

type BadgeProps = { rank: number; compact?: boolean };

/**
 * Here `wall` and `halo` are lengths in pixels, while the fields of the same names in a Medal are
 * colours; medalStyle takes these as `depth` and `glow` to keep them apart.
 */
const MEDAL = {
  full: { least: 56, text: 24, suffix: 10, suffixTop: 12, wall: 5, halo: 22 },
  compact: { least: 32, text: 16, suffix: 8, suffixTop: 7, wall: 3, halo: 12 },
};

const PLAIN = { full: { least: 44, text: 18 }, compact: { least: 26, text: 12 } };

const medalStyle = ({ solid, rim, fill, wall, halo }: Medal, depth: number, glow: number) => [
  { backgroundColor: solid, borderColor: rim },
  web({
    backgroundImage: fill,
    boxShadow: `0 ${depth}px 0 ${wall}, inset 0 1px 0 rgba(255,255,255,0.8), 0 0 ${glow}px ${halo}`,
  }),
];

/** A card's place in a ranked row; the first three wear medals. */
export const RankBadge = ({ rank, compact = false }: BadgeProps) => {
  // Ranks count from 1 and the list from 0: rank 1 reads index 0, while rank 4 finds nothing and
  // gets the plain look.
  const medal = medals[rank - 1];
  const form = compact ? "compact" : "full";
  const { least, text } = medal ? MEDAL[form] : PLAIN[form];
  // Read from MEDAL even for a plain badge, as PLAIN lacks these fields; they are used only where
  // there is a medal.
  const { wall, halo, suffix, suffixTop } = MEDAL[form];
  return (
    <Box
      accessible
      role="img"
      aria-label={`Number ${rank}`}
      style={[
        styles.badge,
        compact && styles.compact,
        { minWidth: least, minHeight: least },
        medal ? medalStyle(medal, wall, halo) : [styles.plain, glassSheen({ shadow: "0 3px 0 rgba(0,0,0,0.45)" })],
      ]}
    >
      <T mono weight="700" size={text} color={medal?.text}>
        {rank}
      </T>
      {medal && (
        <T mono weight="700" size={suffix} color={medal.text} style={[styles.suffix, { marginTop: suffixTop }]}>
          {medal.suffix}
        </T>
      )}
    </Box>
  );
};

const styles = StyleSheet.create({
  badge: {
    alignSelf: "flex-start",
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1,
    borderRadius: 12,
    paddingHorizontal: 6,
  },
  compact: { borderRadius: 8, paddingHorizontal: 4 },
  plain: { backgroundColor: "rgba(16,19,26,0.6)", borderColor: "rgba(255,255,255,0.22)" },
  suffix: { alignSelf: "flex-start" },
});
