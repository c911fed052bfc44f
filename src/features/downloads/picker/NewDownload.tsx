/*
 * Offers the versions and qualities of the picked film, episode or batch and starts the download.
 * The choices build on one another: the versions not held yet give the chosen version, its
 * resolution gives the possible qualities, and those together with the user's pick and the setting
 * give the quality. A batch skips the version rows and goes by the first version of one episode.
 * The version wish lives here, the quality pick in the parent.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import type { DownloadItem, DownloadQuality } from "../../../source/contract/downloads";
import { useVersions } from "../../../source/hooks/useVersions";
import { useQuery } from "../../../source/query/useQuery";
import { useSettings } from "../../../source/SettingsProvider";
import { getVersionChoice } from "../../../source/versionChoices";
import { Keycap } from "../../../ui/kit/Keycap";
import { ScanLine } from "../../../ui/kit/ScanLine";
import { Segmented } from "../../../ui/kit/Segmented";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { storageQuery } from "../storageQuery";
import type { DownloadPickerProps } from "./DownloadPickerProvider";
import { Note } from "./Note";
import { batchSizeGb, chooseQuality, qualitiesFor, qualityNote, storageWarning } from "./qualities";
import type { PickedScope } from "./usePickedScope";
import { useStartDownload } from "./useStartDownload";
import { VersionRows } from "./VersionRows";

type NewDownloadProps = DownloadPickerProps & {
  picked: PickedScope;
  /** The copies that are here already. */
  held: readonly DownloadItem[];
  /** How many of several episodes are here or on their way. */
  skipped: number;
  /** What the user picked in this picker. */
  quality: DownloadQuality | undefined;
  /**
   * Reports the pick to the parent, whose state outlives this component when the scope changes.
   */
  onQuality: (quality: DownloadQuality) => void;
};

/**
 * Looked up by scope alone, so another scope would need a label here.
 */
const START_LABELS = { episode: "Download", season: "Download season", show: "Download whole show" };

/** The versions and qualities to choose from, and the button that starts. */
export const NewDownload = ({
  target,
  picked,
  held,
  skipped,
  quality: pickedQuality,
  onQuality,
  onClose,
}: NewDownloadProps) => {
  const { titleId, episodeId } = target;
  const { isSeries, isBatch, scope, versionEpisodeId } = picked;
  // Counts what is really going to be downloaded: 10 episodes with 3 skipped leave 7. It never
  // drops below 0, and a count that isn't known yet stays undefined.
  const episodeCount = picked.episodeCount && Math.max(0, picked.episodeCount - skipped);
  // The versions of a series are those of one of its episodes. Until that episode is known,
  // useVersions is given no title.
  const isKnown = !isSeries || versionEpisodeId !== undefined;
  const { versions, loading } = useVersions(isKnown ? { id: titleId } : undefined, versionEpisodeId);
  const { data: storage } = useQuery(storageQuery);
  const settings = useSettings();
  // Read once, at mount. The parent's key mounts this anew for another scope, and later picks in
  // the rows replace the value.
  const [wantedId, setWantedId] = useState(() => getVersionChoice(titleId, episodeId));
  const { start, isStarting, failure } = useStartDownload({ target, onClose }, picked);

  if (versions.length === 0) {
    // A missing episode counts as loading too; otherwise a series would claim to have no versions
    // before they were asked for.
    return loading || !isKnown ? (
      <ScanLine label="Finding versions" width={110} />
    ) : (
      <T color={colors.muted}>No playable versions found yet.</T>
    );
  }

  // Held versions can't be downloaded again. The parent has taken failed copies out of held, so
  // their versions are still free here.
  const free = versions.filter(({ id }) => !held.some(({ versionId }) => versionId === id));
  // An earlier wish holds only while that version is free. With A, B and C on offer, A held and A
  // wanted, B is chosen. When all are held this is undefined, and the message takes the place of
  // the quality choice and the button.
  const chosen = isBatch ? versions[0] : (free.find(({ id }) => id === wantedId) ?? free[0]);
  const options = qualitiesFor(chosen?.resolution);
  // The setting steps in for a missing pick, and "1080p" while the settings aren't there. The
  // result may differ from the pick, so start is also told whether the two agree; without a pick
  // that is false.
  const quality = chooseQuality(options, pickedQuality, settings?.downloadQuality ?? "1080p");
  // Estimated for a batch at Original quality only, from the size of one episode's version. In
  // other cases it is undefined and neither the size note nor its figure appears.
  const estimate = isBatch && quality === "Original" ? batchSizeGb(episodeCount, chosen?.sizeGb) : undefined;
  const warning = storageWarning(estimate, storage?.freeGb);

  return (
    <>
      {!isBatch && <VersionRows versions={versions} held={held} chosenId={chosen?.id} onChoose={setWantedId} />}
      {!chosen && <T color={colors.muted}>Every version is already on this device.</T>}
      {chosen && (
        <>
          <Note>QUALITY</Note>
          <Segmented
            label="Download quality"
            size="sm"
            options={options.map((value) => ({ value, label: value }))}
            value={quality}
            onChange={onQuality}
          />
          <T size={13} color={colors.muted}>
            {qualityNote(quality, chosen.resolution, isBatch ? undefined : chosen.sizeGb)}
          </T>
          {warning && (
            <T size={13} color={colors.danger}>
              {warning}
            </T>
          )}
          {estimate && !warning && (
            <Note>{`~${estimate} GB FOR ${episodeCount} EPISODES, FROM THE FIRST EPISODE'S SIZE`}</Note>
          )}
          <Box style={styles.start}>
            <Keycap
              testID="start-download"
              name="start-download"
              icon="download"
              label={START_LABELS[scope]}
              variant="primary"
              size="lg"
              grow
              disabled={isStarting}
              preferFocus={held.length === 0}
              onPress={() => void start(quality, chosen.id, pickedQuality === quality)}
            />
          </Box>
          {failure && (
            <T role="alert" size={14} color={colors.dangerText}>
              {failure}
            </T>
          )}
        </>
      )}
    </>
  );
};

const styles = StyleSheet.create({ start: { flexDirection: "row", paddingTop: 4 } });
