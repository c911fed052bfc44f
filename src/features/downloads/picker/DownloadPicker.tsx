/*
 * Builds the picker's modal around the scope that usePickedScope works out from the target. A
 * single film or episode shows its held copies and a choice of versions; a batch, meaning a season
 * or a show, shows a note on what is left out instead. Both end in NewDownload, unless there is
 * nothing to download. The picked quality is kept up here, because NewDownload is mounted anew
 * when the scope changes.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { seasonName } from "../../../lib/seasonName";
import type { DownloadQuality } from "../../../source/contract/downloads";
import { useDownloads, useDownloadsFor } from "../../../source/deviceDownloads/DownloadsProvider";
import { Segmented } from "../../../ui/kit/Segmented";
import { Modal } from "../../../ui/overlays/Modal";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import type { DownloadPickerProps, DownloadScope } from "./DownloadPickerProvider";
import { downloadLabel } from "./downloadLabel";
import { HeldCopies } from "./HeldCopies";
import { NewDownload } from "./NewDownload";
import { Note } from "./Note";
import { skippedOfSeason, skippedOfShow } from "./skippedCount";
import { type PickedScope, usePickedScope } from "./usePickedScope";

/**
 * Until the title has loaded the heading is a plain "Download". A film is labelled as a movie
 * whatever the scope says, and the season number comes from the picked season in season scope,
 * otherwise from the episode.
 */
const headingOf = ({ title, episode, isSeries, scope, season, seasons, episodeCount }: PickedScope) => {
  if (!title) return "Download";
  return downloadLabel(isSeries ? scope : "movie", title.name, {
    seasonNumber: scope === "season" ? season?.number : episode?.seasonNumber,
    episodeNumber: episode?.number,
    episodeName: episode?.name,
    seasons: seasons.length,
    episodes: episodeCount,
  });
};

/**
 * Films have no scope to choose, and a series shows no choice until its season is known. The
 * season is put in first, then the episode before it and the show after it, so the order reads
 * from small to large.
 */
const ScopeChoice = ({ picked, episodeId }: { picked: PickedScope; episodeId?: string }) => {
  const { season, seasons, scope, setScope } = picked;
  if (!picked.isSeries || !season) return null;
  const options: { value: DownloadScope; label: string }[] = [{ value: "season", label: seasonName(season.number) }];
  if (episodeId) options.unshift({ value: "episode", label: "This episode" });
  if (seasons.length > 0) options.push({ value: "show", label: "Whole show" });
  return <Segmented label="What to download" size="sm" fitted options={options} value={scope} onChange={setScope} />;
};

/** What several episodes at once leave out. */
const BatchNote = ({ picked, skipped }: { picked: PickedScope; skipped: number }) => {
  const { scope, title, isEmpty } = picked;
  if (isEmpty) return <T color={colors.muted}>No episodes to download.</T>;
  // Season number 0 stands for the specials. They are mentioned for a whole show only, and only if
  // the title has such a season.
  const hasSpecials = scope === "show" && title?.seasons.some(({ number }) => number === 0);
  // Conditions that don't hold leave false or undefined here, which the filter removes before
  // joining. With skipped at 0 the last sentence is gone.
  const sentences = [
    hasSpecials && "Specials aren't included.",
    "Every episode is saved in its best version.",
    skipped > 0 && `${skipped} already on this device or queued, skipped.`,
  ];
  return (
    <T size={14} color={colors.muted}>
      {sentences.filter(Boolean).join(" ")}
    </T>
  );
};

/** Downloads a film, an episode, a season or a show, and keeps order among the copies that are here. */
export const DownloadPicker = ({ target, onClose }: DownloadPickerProps) => {
  const { titleId, episodeId } = target;
  const picked = usePickedScope(target);
  const copies = useDownloadsFor(titleId, episodeId);
  // Copies of one episode say nothing about a batch, so a batch starts with none. That also keeps
  // the heading in the modal's title and gives NewDownload an empty list.
  const held = picked.isBatch ? [] : copies;
  // One that failed may be wanted smaller, where it didn't fit.
  const kept = held.filter(({ state }) => state !== "failed");
  // For a show the items are narrowed to this title first; for a season all items go in and are
  // matched against the picked episodes. The count feeds both the note and the size estimate.
  const skipped = useDownloads((items) =>
    picked.scope === "show"
      ? skippedOfShow(items.filter((item) => item.titleId === titleId))
      : skippedOfSeason(items, picked.episodes),
  );
  // Undefined until the user picks one, which lets NewDownload fall back to the setting.
  const [quality, setQuality] = useState<DownloadQuality>();

  // With copies at hand the modal is titled "Downloads" and the name of the film or episode moves
  // into the body; otherwise the name is the title.
  return (
    <Modal
      title={held.length > 0 ? "Downloads" : headingOf(picked)}
      width={560}
      onClose={onClose}
      testID="download-picker"
    >
      <Box style={styles.parts}>
        {held.length > 0 && (
          <Heading size={18} shadow={false} lines={3}>
            {headingOf(picked)}
          </Heading>
        )}
        <ScopeChoice picked={picked} episodeId={episodeId} />
        {!picked.isBatch && <HeldCopies copies={held} target={target} onClose={onClose} />}
        {picked.isBatch ? (
          <BatchNote picked={picked} skipped={skipped} />
        ) : (
          <Note>{kept.length > 0 ? "DOWNLOAD ANOTHER VERSION" : "VERSION"}</Note>
        )}
        {!picked.isEmpty && (
          <NewDownload
            // Another episode's versions are others.
            key={picked.scope}
            target={target}
            picked={picked}
            held={kept}
            skipped={skipped}
            quality={quality}
            onQuality={setQuality}
            onClose={onClose}
          />
        )}
      </Box>
    </Modal>
  );
};

const styles = StyleSheet.create({ parts: { gap: 14 } });
