/*
 * Lists the episodes of a requested show that are still missing, beneath a season. Two queries run
 * in sequence: the request's status comes first, and only a live request gives the second query an
 * id to load missing episodes with. `missingBeside` then picks and sorts what belongs under this
 * season, and nothing is drawn when that leaves no episodes.
 */
import { StyleSheet } from "react-native";
import { twoDigits } from "../../../lib/twoDigits";
import type { MissingEpisode } from "../../../source/contract/requests";
import type { Title } from "../../../source/contract/titles";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { Glass } from "../../../ui/kit/Glass";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { ReadingStop } from "../../../ui/scroll/ReadingStop";
import { colors } from "../../../ui/theme/tokens";
import { isLive } from "../buttons/requestStateLabel";
import { requestStatusQuery } from "../buttons/requestStatusQuery";
import { airingNote, missingBeside } from "./missingRules";
import { targetOf } from "./targetOf";

/**
 * The id is part of `deps`, so the change from undefined to a real id makes this a different
 * query.
 */
const missingQuery = (tvdbId: number | undefined) =>
  query<MissingEpisode[]>({
    key: "missing-episodes",
    deps: [tvdbId],
    ownAnswerOnly: true,
    // Without an id the answer is an empty list, and the source isn't asked.
    load: async (source) => (tvdbId ? source.getMissingEpisodes(tvdbId) : []),
  });

/** Some shows lack hundreds, and more stands below. */
const MOST = 12;

/**
 * The name takes the free width and is cut to one line. An episode 4 without a title reads
 * "Episode 4".
 */
const EpisodeLine = ({ episode }: { episode: MissingEpisode }) => (
  <Box style={styles.line}>
    <T mono size={12} weight="700" color={colors.muted}>
      {`S${twoDigits(episode.season)} · E${twoDigits(episode.episode)}`}
    </T>
    <T size={14} lines={1} color={colors.textSoft} style={styles.name}>
      {episode.title ?? `Episode ${episode.episode}`}
    </T>
    <T mono size={11} color={colors.muted}>
      {airingNote(episode)}
    </T>
  </Box>
);

/** Below a season's episodes: those that were asked for and haven't come yet. */
export const MissingEpisodes = ({ title, seasonNumber }: { title: Title; seasonNumber: number }) => {
  const target = targetOf(title);
  // Films, and shows without a usable TVDB id, pass null here.
  const { data: status } = useQuery(requestStatusQuery(target.kind === "show" && target.tvdbId ? target : null));
  // False while the status is still loading, so missing episodes are not asked for too early.
  const isAwaited = status?.request ? isLive(status.request) : false;
  const { data = [] } = useQuery(missingQuery(isAwaited ? target.tvdbId : undefined));
  // If the library has seasons 1 and 2 and season 2 is on show, missing episodes of season 1 are
  // left out, while those of 2 and of an absent season 3 stay.
  const episodes = missingBeside(data, seasonNumber, title.seasons);
  if (episodes.length === 0) return null;
  // With 15 episodes, 12 get a line and the last text says "And 3 more".
  return (
    <Glass testID="missing-episodes" style={styles.panel}>
      <Heading level={3} size={17} shadow={false}>
        Not downloaded yet
      </Heading>
      {episodes.slice(0, MOST).map((episode) => (
        <ReadingStop key={`${episode.season}|${episode.episode}`}>
          <EpisodeLine episode={episode} />
        </ReadingStop>
      ))}
      {episodes.length > MOST && <T size={14} color={colors.muted}>{`And ${episodes.length - MOST} more`}</T>}
    </Glass>
  );
};

const styles = StyleSheet.create({
  panel: { gap: 10 },
  line: { flexDirection: "row", alignItems: "center", gap: 14 },
  name: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
});
