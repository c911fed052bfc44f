/*
 * Lists downloaded copies and server versions as one radio group and marks the one that Play would
 * start. The choice lives in a store outside React, by title and episode: a press writes to it,
 * and the subscription redraws the list. Copies and versions share that single value, so choosing
 * one kind unchooses the other.
 */
import { useSyncExternalStore } from "react";
import { StyleSheet } from "react-native";
import type { DownloadItem } from "../../../../source/contract/downloads";
import type { Version } from "../../../../source/contract/titles";
import { copyChoice } from "../../../../source/copyChoice";
import { useSettings } from "../../../../source/SettingsProvider";
import { getVersionChoice, onVersionChoice, setVersionChoice } from "../../../../source/versionChoices";
import { Glass } from "../../../../ui/kit/Glass";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { Heading } from "../../../../ui/primitives/Heading";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";
import { CopyRow } from "./CopyRow";
import { useVersionColumns, VersionHeads } from "./VersionCells";
import { VersionRow } from "./VersionRow";

/** The version that Play takes; undefined until the user has chosen one. */
const useVersionChoice = (titleId: string, episodeId?: string) =>
  useSyncExternalStore(onVersionChoice, () => getVersionChoice(titleId, episodeId));

/**
 * With both lists empty there would be no standard to fall back on, and no row would be marked.
 */
type VersionsProps = {
  /** In the order that the user wants. */
  versions: readonly Version[];
  /** The finished downloads. There is at least one of the two. */
  copies: readonly DownloadItem[];
  titleId: string;
  episodeId?: string;
  heading?: string;
  embedded?: boolean;
};

/**
 * A list to choose from what Play starts. Until the user has chosen, that is the copy on this device, what was played
 * last, or the first one.
 */
export const Versions = ({
  versions,
  copies,
  titleId,
  episodeId,
  heading = "Versions",
  embedded = false,
}: VersionsProps) => {
  const { phone } = useLayout();
  const hasColumns = useVersionColumns();
  // This only names the order in the caption. Nothing is sorted here, and settings that are absent
  // read as best first.
  const order = useSettings()?.versionOrder === "closest" ? "CLOSEST TO LAST" : "BEST FIRST";
  const choice = useVersionChoice(titleId, episodeId);
  // Any copy beats every version, even one that was played last. Without copies, the versions a, b
  // and c give b if that one was played last, and a if none was.
  const standard = copies[0]
    ? copyChoice(copies[0].id)
    : (versions.find(({ playedLast }) => playedLast) ?? versions[0])?.id;
  // A stored choice can name something that is no longer listed. The standard is then marked, but
  // the store is left as it is, so the old choice counts again once its version or copy is back.
  const isThere = copies.some((copy) => copyChoice(copy.id) === choice) || versions.some(({ id }) => id === choice);
  const chosen = isThere ? choice : standard;
  // Takes the id first and returns the handler for that row. Copies pass their id through
  // `copyChoice`, the same form that the comparisons above use; a bare id would not match.
  const choose = (wanted: string) => () => setVersionChoice(titleId, episodeId, wanted);
  // Embedded, the list gets a plain box without padding, as the panel around it already has its
  // own look.
  const Panel = embedded ? Box : Glass;

  return (
    <Panel role="radiogroup" aria-label={heading} style={[styles.panel, !embedded && { padding: phone ? 14 : 22 }]}>
      <Box style={styles.head}>
        <Heading size={phone ? 17 : 22} shadow={false} style={styles.heading}>
          {heading}
        </Heading>
        {versions.length > 0 && (
          <T mono size={10} weight="700" color={colors.muted}>
            {`${versions.length} ${versions.length === 1 ? "SOURCE" : "SOURCES"} · ${order}`}
          </T>
        )}
      </Box>
      {hasColumns && versions.length > 0 && <VersionHeads />}
      {copies.map((copy) => (
        <CopyRow
          key={copy.id}
          copy={copy}
          madeFrom={versions.find(({ id }) => id === copy.versionId)}
          chosen={copyChoice(copy.id) === chosen}
          onChoose={choose(copyChoice(copy.id))}
        />
      ))}
      {versions.map((version) => (
        <VersionRow key={version.id} version={version} chosen={version.id === chosen} onChoose={choose(version.id)} />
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
