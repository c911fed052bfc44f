/*
 * Draws one series as a panel: a head with counts and a key that deletes the watched episodes,
 * then a row per item in watching order. The items say what is on the device, and
 * useDownloadedEpisodes adds the episode data, looked up by episodeId. Both are needed to tell
 * which downloads have been watched.
 */
import { StyleSheet } from "react-native";
import { isWatched } from "../../../cards/titleRules";
import type { DownloadItem, DownloadSync } from "../../../source/contract/downloads";
import type { Title } from "../../../source/contract/titles";
import { useSource } from "../../../source/SourceProvider";
import { Art } from "../../../ui/art/Art";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { inWatchingOrder } from "../inWatchingOrder";
import { EpisodeDownload } from "./EpisodeDownload";
import { arrivedGb } from "./episodeDownloadTexts";
import { useDownloadedEpisodes } from "./useDownloadedEpisodes";

type ShowDownloadsProps = { title: Title; items: readonly DownloadItem[]; others: DownloadSync };

/** What this device has of one series. */
export const ShowDownloads = ({ title, items, others }: ShowDownloadsProps) => {
  const source = useSource();
  const ready = items.filter(({ state }) => state === "done").length;
  const episodes = useDownloadedEpisodes(title, items);
  // Gives undefined while the episode isn't known, which the row accepts.
  const episodeOf = ({ episodeId = "" }: DownloadItem) => episodes.get(episodeId);
  // Only finished downloads count, and an episode not yet known counts as unwatched. So the delete
  // key stays disabled until the data is there, and nothing is deleted on a guess.
  const watched = items.filter((item) => {
    const episode = episodeOf(item);
    return item.state === "done" && episode && isWatched(episode);
  });
  const deleteWatched = async () => {
    // One at a time, each waiting for the one before. A failure is swallowed so that the rest
    // still go: if the second of three fails, the third is deleted all the same.
    for (const { id } of watched) await source.deleteDownload(id).catch(() => {});
  };
  // The head counts finished items against all of them, but its size includes the arrived part of
  // unfinished ones: "1 OF 2 READY" can stand beside more than the first one's size.
  return (
    <Glass role="region" accessibilityLabel={`${title.name} downloads`} alpha={0.45} padding={14} style={styles.panel}>
      <Box style={styles.head}>
        <Art uri={title.poster} width={44} height={66} radius={8} />
        <Box style={styles.heading}>
          <Heading level={3} size={19} shadow={false} lines={2}>
            {title.name}
          </Heading>
          <T mono size={10} color={colors.muted}>
            {`${ready} OF ${items.length} READY · ${arrivedGb(items)} GB`}
          </T>
        </Box>
        <Keycap
          size="sm"
          icon="trash"
          label="Delete watched"
          disabled={watched.length === 0}
          onPress={() => void deleteWatched()}
        />
      </Box>
      {inWatchingOrder(items).map((item) => (
        <EpisodeDownload key={item.id} item={item} title={title} episode={episodeOf(item)} others={others} />
      ))}
    </Glass>
  );
};

const styles = StyleSheet.create({
  panel: { gap: 8 },
  head: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 14, padding: 6 },
  heading: { flexGrow: 1, flexShrink: 1, flexBasis: 140, gap: 5 },
});
