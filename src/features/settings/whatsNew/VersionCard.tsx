/*
 * Draws the notes of one release as a card: version and date, title, then what is faster, new and
 * fixed. A list without entries leaves out its heading too. The header and each list sit in a
 * `ReadingStop` of their own, so a long card is divided into several parts.
 */
import { StyleSheet } from "react-native";
import { Glass } from "../../../ui/kit/Glass";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { ReadingStop } from "../../../ui/scroll/ReadingStop";
import { colors } from "../../../ui/theme/tokens";
import { FasterTable } from "./FasterTable";
import { ListHeading } from "./ListHeading";
import type { ReleaseNotes } from "./ReleaseNotes";

/**
 * For an empty list this gives `false`, which React draws as nothing. The text of an item is also
 * its key, so the same sentence may not stand twice in one list.
 */
const Items = ({ heading, items }: { heading: string; items: readonly string[] }) =>
  items.length > 0 && (
    <ReadingStop>
      <Box style={styles.group}>
        <ListHeading>{heading}</ListHeading>
        <Box role="list" style={styles.items}>
          {items.map((item) => (
            <Box key={item} role="listitem" style={styles.item}>
              <T aria-hidden size={15} color={colors.muted}>
                •
              </T>
              <T size={15} color={colors.textSoft} style={styles.text}>
                {item}
              </T>
            </Box>
          ))}
        </Box>
      </Box>
    </ReadingStop>
  );

/**
 * The region is named by its version, which tells the cards apart when several are listed.
 */
export const VersionCard = ({ release }: { release: ReleaseNotes }) => (
  <Glass role="region" aria-label={`Version ${release.version}`} padding={22} style={styles.card}>
    <ReadingStop>
      <Box style={styles.header}>
        <T mono size={11} color={colors.muted}>
          {`VERSION ${release.version} · ${release.date}`}
        </T>
        <Heading size={22} shadow={false}>
          {release.title}
        </Heading>
      </Box>
    </ReadingStop>
    {release.faster.length > 0 && (
      <ReadingStop>
        <FasterTable rows={release.faster} />
      </ReadingStop>
    )}
    <Items heading="NEW" items={release.new} />
    <Items heading="FIXED" items={release.fixed} />
  </Glass>
);

/**
 * `text` may shrink so that a long item wraps beside its bullet instead of running out of the row.
 */
const styles = StyleSheet.create({
  card: { gap: 18 },
  header: { gap: 6 },
  group: { gap: 8 },
  items: { gap: 6 },
  item: { flexDirection: "row", gap: 10 },
  text: { flexShrink: 1 },
});
