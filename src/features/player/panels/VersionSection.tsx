/*
 * Shows the copies saved on this device and the server's versions as one radio group. Both kinds
 * of row report to the same chooseVersion: a saved copy wraps its id with copyChoice, a server
 * version passes its plain id. The rows of the device need no answer from the server and stand
 * there while its versions are still loading.
 */
import { StyleSheet, View } from "react-native";
import { copyChoice } from "../../../source/copyChoice";
import { useVersions } from "../../../source/hooks/useVersions";
import { ScanLine } from "../../../ui/kit/ScanLine";
import { type SavedVersion, usePlayerSurroundings } from "../surroundings";
import { usePlayer } from "../usePlayer";
import { OptionRow } from "./OptionRow";
import { PanelNote } from "./PanelNote";
import { Section } from "./Section";
import { versionDetail, versionLabel } from "./versionLabels";

/**
 * A size of 0 or none is left out: 4.2 gives "4.2 GB · OFFLINE", 0 gives "OFFLINE".
 */
const savedDetail = ({ sizeGb }: SavedVersion) => (sizeGb ? `${sizeGb} GB · OFFLINE` : "OFFLINE");

/** What is saved on this device, and what the server holds. */
export const VersionSection = () => {
  const { played, choices } = usePlayer();
  const { title, episodeId, playback } = played;
  const { savedVersions } = usePlayerSurroundings();
  // Saved copies are looked up by episode for a series alone; for other titles the episode is
  // passed as undefined.
  const downloads = savedVersions(title.id, title.kind === "series" ? episodeId : undefined);
  const { versions, loading } = useVersions(title, episodeId);
  // Set while a download plays. It marks that download's row and keeps each server row unmarked,
  // even one whose id equals playback.versionId, so the group doesn't show two choices.
  const savedId = playback.offlineSubtitles?.downloadId;
  return (
    <Section heading="VERSION" testID="player-versions">
      <View role="radiogroup" accessibilityLabel="Version" style={styles.rows}>
        {downloads.map((saved) => (
          <OptionRow
            key={saved.id}
            label={`On this device · ${saved.quality.toUpperCase()}`}
            detail={savedDetail(saved)}
            selected={saved.id === savedId}
            onPress={() => choices.chooseVersion(copyChoice(saved.id))}
          />
        ))}
        {versions.map((version) => (
          <OptionRow
            key={version.id}
            label={versionLabel(version)}
            detail={versionDetail(version)}
            selected={!savedId && version.id === playback.versionId}
            onPress={() => choices.chooseVersion(version.id)}
          />
        ))}
      </View>
      {versions.length === 0 &&
        (loading ? (
          <ScanLine label="Finding versions" width={100} />
        ) : (
          downloads.length === 0 && <PanelNote>ONLY ONE VERSION</PanelNote>
        ))}
    </Section>
  );
};

const styles = StyleSheet.create({ rows: { gap: 10 } });
