/*
 * Turns the picked scope and quality into a download request. A film or a single episode goes to
 * the source with its version, while a season or show first has its episode ids collected by
 * startBatch and goes without one. Success closes the picker; a failure leaves it open, with the
 * reason in failure.
 */
import { useState } from "react";
import { failureReason } from "../../../lib/failureReason";
import { count } from "../../../navigation/usage/count";
import type { DownloadQuality } from "../../../source/contract/downloads";
import type { Source } from "../../../source/contract/Source";
import type { Season, Title } from "../../../source/contract/titles";
import { useSaveSettings } from "../../../source/hooks/useSaveSettings";
import { useSettings } from "../../../source/SettingsProvider";
import { useSource } from "../../../source/SourceProvider";
import { flyToMark } from "../../../ui/motion/flyToMark";
import { useTheme } from "../../../ui/theme/appearance";
import type { DownloadPickerProps } from "./DownloadPickerProvider";
import type { PickedScope } from "./usePickedScope";

/** The top bar's button, or the tab of a phone. */
const LANDING_MARKS = ["download-indicator", "tab-downloads"];

/**
 * Episodes that came with the title are used as they are, and the other lists are fetched at the
 * same time. Promise.all keeps the order of the seasons, and one failed request fails the whole
 * start.
 */
const episodeIds = async (source: Source, title: Title, seasons: readonly Season[]) => {
  const lists = await Promise.all(
    seasons.map(({ id, episodes }) => (episodes.length > 0 ? episodes : source.getSeasonEpisodes(title.id, id))),
  );
  // What hasn't aired has no file.
  return lists.flat().flatMap(({ id, upcoming }) => (upcoming ? [] : id));
};

/** Starts what was picked. The picker stays open with the reason when that fails. */
export const useStartDownload = (
  { target, onClose }: DownloadPickerProps,
  { title, isBatch, scope, season, seasons }: PickedScope,
) => {
  const source = useSource();
  const { accent } = useTheme();
  const settings = useSettings();
  const saveSettings = useSaveSettings();
  const [isStarting, setStarting] = useState(false);
  const [failure, setFailure] = useState<string>();
  const { titleId, episodeId, from } = target;

  const startBatch = async (quality: DownloadQuality) => {
    const wanted = scope === "show" ? seasons : season ? [season] : [];
    const ids = title ? await episodeIds(source, title, wanted) : [];
    // Thrown inside the try of start, so it reaches the user like a failure of the source.
    if (ids.length === 0) throw new Error("No episodes to download.");
    await source.startDownloads(titleId, ids, { quality });
    // Comes after the request, so a failed start isn't counted.
    if (scope === "season") count("download.season");
  };

  /** A quality that the user picked is where the next picker begins. */
  const start = async (quality: DownloadQuality, versionId: string, isPicked: boolean) => {
    if (isStarting) return;
    setStarting(true);
    setFailure(undefined);
    try {
      if (isBatch) await startBatch(quality);
      else await source.startDownload(titleId, episodeId, { quality, versionId });
    } catch (error) {
      setFailure(`Couldn't start the download: ${failureReason(error)}`);
      // Cleared only after a failure, to allow another try. After a success it stays true, so a
      // late press can't start the download twice.
      setStarting(false);
      return;
    }
    if (from) flyToMark(from, accent.color, LANDING_MARKS);
    onClose();
    // Stands outside the try and isn't awaited: a failed save must not be reported as a failed
    // download.
    if (isPicked && quality !== settings?.downloadQuality) void saveSettings({ downloadQuality: quality });
  };

  return { start, isStarting, failure };
};
