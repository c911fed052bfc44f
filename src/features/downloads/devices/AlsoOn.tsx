/*
 * Shows a single line with the names of the devices in others that hold the same download as
 * target, and nothing where there are none.
 */
import type { DownloadSync, SyncedDownload } from "../../../source/contract/downloads";
import { type Downloadable, sameDownload } from "../../../source/deviceDownloads/sameDownload";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";

/**
 * Running and paused downloads count, too.
 */
const isThere = ({ state }: SyncedDownload) => state !== "requested" && state !== "failed";

/** Names the other devices that hold the same. */
export const AlsoOn = ({ others, target }: { others: DownloadSync; target: Downloadable }) => {
  const { accent } = useTheme();
  // The search goes by device, so one with several matching items is still named once.
  const names = others.devices
    .filter(({ id }) =>
      others.items.some((item) => item.deviceId === id && isThere(item) && sameDownload(target, item)),
    )
    .map(({ name }) => name.toUpperCase());
  if (names.length === 0) return null;
  return (
    <T mono size={10} lines={1} color={accent.color}>
      {`ALSO ON ${names.join(" · ")}`}
    </T>
  );
};
