import { StyleSheet, View } from "react-native";
import type { Playback } from "../../source/contract/playback";
import { useVersions } from "../../source/hooks/useVersions";
import { ScanLine } from "../../ui/kit/ScanLine";
import type { SavedVersion } from "../surroundings";
import { OptionRow } from "./OptionRow";
import { PanelNote } from "./PanelNote";
import { Section } from "./Section";
import { versionDetail, versionLabel } from "./versionLabels";

export type VersionSectionProps = {
  titleId: string;
  episodeId?: string;
  playback: Playback;
  downloads: readonly SavedVersion[];
  /** The id of a version, or "offline:" and that of a download. */
  onVersion(choice: string): void;
};

const savedDetail = ({ sizeGb }: SavedVersion) => (sizeGb ? `${sizeGb} GB · OFFLINE` : "OFFLINE");

/** What is saved on this device, and what the server holds. */
export const VersionSection = ({ titleId, episodeId, playback, downloads, onVersion }: VersionSectionProps) => {
  const { versions, loading } = useVersions({ id: titleId }, episodeId);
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
            onPress={() => onVersion(`offline:${saved.id}`)}
          />
        ))}
        {versions.map((version) => (
          <OptionRow
            key={version.id}
            label={versionLabel(version)}
            detail={versionDetail(version)}
            selected={!savedId && version.id === playback.versionId}
            onPress={() => onVersion(version.id)}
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
