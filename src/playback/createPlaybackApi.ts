import { playingDevice } from "../platform/media/playingDevice";
import type { PlayingDevice } from "../platform/media/types";
import type { PlaybackOperations } from "../source/contract/playback";
import type { Title } from "../source/contract/titles";
import type { SourceContext } from "../source/SourceContext";
import type { AppPrefs } from "../source/serverData";
import { createPreviewFrames } from "./previews/createPreviewFrames";
import { createSkipSegments } from "./previews/createSkipSegments";
import type { OfflineProgress } from "./reports/createOfflineProgress";
import { createReportPlayback } from "./reports/createReportPlayback";
import { createGetPlayback } from "./resolve/createGetPlayback";
import type { PlaybackDownloads } from "./resolve/savedCopies";
import { fetchSubtitleTracks } from "./subtitles/fetchSubtitleTracks";
import { createVersionReads } from "./versions/createVersionReads";
import { createVersionSources } from "./versions/createVersionSources";

type PlaybackParts = {
  settings: { loadAppPrefs(): Promise<AppPrefs> };
  downloads?: PlaybackDownloads;
  pendingProgress: Pick<OfflineProgress, "prefix" | "save" | "forget">;
  /** Answers a title once its seasons and its next episode are there. */
  completeTitle(titleId: string): Promise<Title>;
  device?: () => PlayingDevice;
};

export const createPlaybackApi = (
  context: SourceContext,
  { settings, downloads, pendingProgress, completeTitle, device = playingDevice }: PlaybackParts,
): PlaybackOperations => {
  const versions = createVersionSources(context, settings.loadAppPrefs);
  const { loadSources } = versions;
  return {
    ...createVersionReads(context, versions),
    getPlayback: createGetPlayback(context, { loadSources, downloads, completeTitle, device }),
    reportPlayback: createReportPlayback(context, pendingProgress),
    getSkipSegments: createSkipSegments(context),
    getPreviewFrames: createPreviewFrames(context),
    getSubtitleTracks: (media) => fetchSubtitleTracks(context.client(), media),
  };
};
