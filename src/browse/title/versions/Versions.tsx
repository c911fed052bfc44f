/*
 * Draws the versions of a title or an episode as a radio group with one row marked. The mark is
 * not kept here: every draw works it out from the stored choice and the list. A press on a row
 * stores that version's id under the same title and episode by which `useVersionChoice` looks it
 * up, so both calls must be given the same pair.
 */
import { StyleSheet } from "react-native";
import type { Version } from "../../../source/contract/titles";
import { useVersionChoice } from "../../../source/hooks/useVersionChoice";
import { setVersionChoice } from "../../../source/versionChoices";
import { Glass } from "../../../ui/kit/Glass";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { usePageSize } from "../parts/usePageSize";
import { useVersionColumns, VersionHeads } from "./VersionCells";
import { VersionRow } from "./VersionRow";

type VersionsProps = {
  /** The best first; there is at least one. */
  versions: readonly Version[];
  titleId: string;
  episodeId?: string;
  heading?: string;
  embedded?: boolean;
};

/** A list to choose from what Play starts. Until the user has chosen, that is what was played last, or the first one. */
export const Versions = ({ versions, titleId, episodeId, heading = "Versions", embedded = false }: VersionsProps) => {
  const { phone } = usePageSize();
  const hasColumns = useVersionColumns();
  const { settings } = useTheme();
  const choice = useVersionChoice(titleId, episodeId);
  // A stored id that the list no longer holds counts as no choice and falls through to the next
  // rule. The result is an object out of `versions` itself, which is why the rows below can
  // compare with `===`.
  const chosen =
    versions.find(({ id }) => id === choice) ?? versions.find(({ playedLast }) => playedLast) ?? versions[0];
  // Only words for the header: nothing is sorted here, the rows keep the order they came in. While
  // there are no settings it reads BEST FIRST.
  const order = settings?.versionOrder === "closest" ? "CLOSEST TO LAST" : "BEST FIRST";
  // Embedded, the list gets a plain box and no padding, so the surroundings must bring their own.
  const Panel = embedded ? Box : Glass;

  return (
    <Panel role="radiogroup" aria-label={heading} style={[styles.panel, !embedded && { padding: phone ? 14 : 22 }]}>
      <Box style={styles.head}>
        <Heading size={phone ? 17 : 22} shadow={false} style={styles.heading}>
          {heading}
        </Heading>
        <T mono size={10} weight="700" color={colors.muted}>
          {`${versions.length} ${versions.length === 1 ? "SOURCE" : "SOURCES"} · ${order}`}
        </T>
      </Box>
      {hasColumns && <VersionHeads />}
      {versions.map((version) => (
        <VersionRow
          key={version.id}
          version={version}
          chosen={version === chosen}
          onChoose={() => setVersionChoice(titleId, episodeId, version.id)}
        />
      ))}
      <T mono size={10} color={colors.faint} style={styles.foot}>
        AUDIO AND SUBTITLES ARE CHOSEN IN THE PLAYER · YOUR PREFERRED LANGUAGES ARE PICKED FIRST
      </T>
    </Panel>
  );
};

const styles = StyleSheet.create({
  panel: { gap: 8 },
  head: { flexDirection: "row", alignItems: "baseline", justifyContent: "space-between", gap: 12, paddingBottom: 4 },
  heading: { flexShrink: 1 },
  foot: { paddingTop: 6, lineHeight: 15 },
});
