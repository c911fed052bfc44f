/*
 * Gathers what can be played for a title or one of its episodes, from the server's versions and
 * the downloads on this device, and hands both to `Versions`. While there is nothing to list, it
 * shows a placeholder or a short message instead. A scanning line stays below the list for as long
 * as the source says that versions are pending.
 */
import { StyleSheet } from "react-native";
import type { Title } from "../../../../source/contract/titles";
import { useDownloadsFor } from "../../../../source/deviceDownloads/DownloadsProvider";
import { useVersions } from "../../../../source/hooks/useVersions";
import { useSource } from "../../../../source/SourceProvider";
import { FocusTrap } from "../../../../ui/focus/FocusTrap";
import { useLineWays } from "../../../../ui/focus/useLineWays";
import { ScanLine } from "../../../../ui/kit/ScanLine";
import { Skeleton } from "../../../../ui/kit/Skeleton";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";
import { Versions } from "./Versions";

type SourceVersionsProps = {
  title: Title;
  episodeId?: string;
  heading?: string;
  /** Inside another panel. */
  embedded?: boolean;
};

/** Every version of a film or an episode that can be played, also while more are being looked for. */
export const SourceVersions = ({ title, episodeId, heading, embedded = false }: SourceVersionsProps) => {
  const source = useSource();
  const ways = useLineWays();
  const { versions, loading } = useVersions(title, episodeId);
  // Only finished downloads count. One in any other state gets no row, and doesn't end the wait
  // below.
  const copies = useDownloadsFor(title.id, episodeId).filter(({ state }) => state === "done");

  // `loading` matters only while both lists are empty, so a finished copy is offered without
  // waiting for the server. Past this point `Versions` has at least one entry, which it relies on.
  if (versions.length === 0 && copies.length === 0) {
    return loading ? (
      <Skeleton width="100%" height={embedded ? 140 : 260} radius={20} />
    ) : (
      <T color={colors.muted}>No playable versions found yet.</T>
    );
  }
  return (
    <FocusTrap ways={ways} style={styles.all}>
      <Versions
        versions={versions}
        copies={copies}
        titleId={title.id}
        episodeId={episodeId}
        heading={heading}
        embedded={embedded}
      />
      {source.versionsPending(title.id, episodeId) && <ScanLine label="Looking for more versions" width={110} />}
    </FocusTrap>
  );
};

const styles = StyleSheet.create({ all: { gap: 12 } });
