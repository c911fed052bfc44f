/*
 * Shows one key whose words, icon and action follow from the device's list of downloads. Without a
 * matching item a press starts the download; with one it opens the downloads screen.
 */
import { type ComponentProps, useState } from "react";
import { failureSentence } from "../lib/failureReason";
import type { FeatureParts } from "../navigation/parts/FeatureParts";
import { useRouter } from "../navigation/Router";
import { tellUser } from "../platform/tellUser";
import { downloadsQuery } from "../source/deviceDownloads/downloadsQuery";
import { useFeatures } from "../source/hooks/useFeatures";
import { useQuery } from "../source/query/useQuery";
import { useSource } from "../source/SourceProvider";
import { Keycap } from "../ui/kit/Keycap";

type DownloadKeyProps = ComponentProps<NonNullable<FeatureParts["DownloadKey"]>>;

/** Downloads a film or an episode. For one that is here or on its way, it leads to the downloads. */
export const DownloadKey = ({ titleId, episodeId, size = "lg", label, name }: DownloadKeyProps) => {
  const source = useSource();
  const { navigate } = useRouter();
  const isOffered = useFeatures().downloads;
  const { data: held = [] } = useQuery(downloadsQuery);
  const [starting, setStarting] = useState(false);
  // Comes after the hooks, which have to run in the same order on every render.
  if (!isOffered) return null;

  // Without an episodeId the first item of the title matches.
  const item = held.find((one) => (episodeId ? one.episodeId === episodeId : one.titleId === titleId));
  const start = async () => {
    setStarting(true);
    // The failure is caught here, so the line after it still runs and the key can be pressed
    // again.
    await source.startDownload(titleId, episodeId).catch((error) => tellUser(failureSentence(error)));
    setStarting(false);
  };
  // An item in any state but done reads as Downloading, a paused one too.
  const words = item?.state === "done" ? "Downloaded" : item ? "Downloading" : "Download";
  return (
    <Keycap
      testID="download-key"
      icon={item?.state === "done" ? "check" : "download"}
      size={size}
      label={label ? words : undefined}
      accessibilityLabel={[words, name].filter(Boolean).join(" ")}
      disabled={starting}
      onPress={() => (item ? navigate({ name: "downloads" }) : void start())}
    />
  );
};
