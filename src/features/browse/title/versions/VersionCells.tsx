/*
 * Lays out a version as a line of columns, and draws the matching heads above them. Both take
 * their widths from `useCells` and their flags from `VERSION_FLAGS`, which keeps each head over
 * its column. `useVersionColumns` tells the callers whether there is room for this layout at all.
 */
import { type DimensionValue, StyleSheet } from "react-native";
import type { Version } from "../../../../source/contract/titles";
import { Led } from "../../../../ui/kit/Led";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { useTheme } from "../../../../ui/theme/appearance";
import { colors } from "../../../../ui/theme/tokens";
import { sizeOf, VERSION_FLAGS } from "./versionFlags";

const Stars = ({ score }: Pick<Version, "score">) => {
  const { accent } = useTheme();
  if (score === null) {
    return (
      <T mono size={12} color={colors.faint}>
        —
      </T>
    );
  }
  // The score is cut, not rounded: 3.4 gives three stars, 3.5 gives three and a half, and 3.9
  // still doesn't give four.
  const whole = Math.floor(score);
  return (
    <T role="img" aria-label={`${score} out of 5`} size={13} color={accent.color}>
      {`${"★".repeat(whole)}${score - whole >= 0.5 ? "½" : ""}`}
    </T>
  );
};

/** Below this width, what a version can have moves closer together. */
const NARROW = 1000;
/** And below this one, its columns would leave the release no room. */
const COLUMNS = 840;

/**
 * A phone gets no columns however wide it is. Elsewhere a width of 840 is enough and 839 isn't.
 */
export const useVersionColumns = () => {
  const { phone, width } = useLayout();
  return !phone && width >= COLUMNS;
};

/**
 * Shared with `ChoiceRow`, which gives its switch this width; the heads leave the same room free
 * at their end.
 */
export const SWITCH_CELL = 56;

/**
 * With the five flags, the fixed columns take 90 + 5 × 68 + 84 + 110 = 624, or 64 + 5 × 48 + 84 +
 * 84 = 472 when narrow. The release gets what is left after the gaps.
 */
const useCells = () => {
  const narrow = useLayout().width < NARROW;
  const cell = (width: DimensionValue) => ({ width });
  return {
    resolution: cell(narrow ? 64 : 90),
    flag: cell(narrow ? 48 : 68),
    size: cell(84),
    score: cell(narrow ? 84 : 110),
  };
};

const Head = ({ children }: { children: string }) => (
  <T mono size={10} weight="700" color={colors.muted}>
    {children}
  </T>
);

/**
 * Hidden from screen readers, as the flags in the rows carry their own names, such as "HDR10 yes".
 */
export const VersionHeads = () => {
  const cells = useCells();
  return (
    <Box aria-hidden style={[styles.line, styles.heads]}>
      <Box style={cells.resolution}>
        <Head>RES</Head>
      </Box>
      {VERSION_FLAGS.map(({ flag, label }) => (
        <Box key={flag} style={[styles.flag, cells.flag]}>
          <Head>{label}</Head>
        </Box>
      ))}
      <Box style={styles.release}>
        <Head>RELEASE</Head>
      </Box>
      <Box style={cells.size}>
        <Head>SIZE</Head>
      </Box>
      <Box style={cells.score}>
        <Head>SCORE</Head>
      </Box>
    </Box>
  );
};

/**
 * The cells have to keep the order of `VersionHeads`: only order and width tie a value to its
 * head.
 */
export const VersionCells = ({ version }: { version: Version }) => {
  const cells = useCells();
  return (
    <Box style={styles.line}>
      <Box style={cells.resolution}>
        <T weight="700" size={17}>
          {version.resolution}
        </T>
      </Box>
      {VERSION_FLAGS.map(({ flag, label }) => (
        <Box
          key={flag}
          role="img"
          aria-label={`${label} ${version[flag] ? "yes" : "no"}`}
          style={[styles.flag, cells.flag]}
        >
          <Led on={version[flag]} />
        </Box>
      ))}
      <Box style={styles.release}>
        <T mono lines={2} size={12} color={colors.textSoft}>
          {version.release.toUpperCase()}
        </T>
      </Box>
      <Box style={cells.size}>
        <T mono size={12}>
          {sizeOf(version)}
        </T>
      </Box>
      <Box style={cells.score}>
        <Stars score={version.score} />
      </Box>
    </Box>
  );
};

/**
 * The heads stand outside `ChoiceRow`, so they add its insets themselves: 15 is its border of 1
 * and padding of 14, and on the right its switch comes on top, 15 + 56 = 71. A change to those
 * measures there has to be made here too.
 */
const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: 8 },
  heads: { paddingLeft: 15, paddingRight: 15 + SWITCH_CELL },
  flag: { alignItems: "center" },
  release: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
});
