/*
 * Draws the panel of an open episode: its versions and a large key to play or resume it. On phones
 * it also takes what the row has no room for, namely the overview, the download key and the
 * watched key. Versions, download and watched keys need the episode to have media, while the play
 * key is drawn regardless and disabled for an episode still to come.
 */
import { StyleSheet } from "react-native";
import { episodeComing, hasMedia } from "../../../../cards/titleRules";
import { episodeTag, episodeWord } from "../../../../lib/episodeCode";
import { useFeatureParts } from "../../../../navigation/parts/useFeatureParts";
import type { Episode, Title } from "../../../../source/contract/titles";
import { FocusTrap } from "../../../../ui/focus/FocusTrap";
import { useLineWays } from "../../../../ui/focus/useLineWays";
import { Keycap } from "../../../../ui/kit/Keycap";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";
import { EpisodeWatchedButton } from "../parts/EpisodeWatchedButton";
import { SourceVersions } from "../versions/SourceVersions";
import type { EpisodeActions } from "./useEpisodeActions";

type OpenEpisodeProps = { title: Title; episode: Episode; actions: EpisodeActions };

/** What opens below an episode's row. */
export const OpenEpisode = ({ title, episode, actions }: OpenEpisodeProps) => {
  const { phone } = useLayout();
  // When set, this text becomes the play key's label, and the key loses its icon and primary look.
  const coming = episodeComing(episode);
  const number = episodeWord(episode);
  // The download key may be absent from the feature parts, so it is tested before it is drawn.
  const { DownloadKey } = useFeatureParts();
  // The title remembers progress for one episode. Without progress the left side is undefined,
  // which matches no id, so the label stays "Play episode".
  const begun = title.progress?.episodeId === episode.id;
  // The hook for the focus ways is called inside the markup, but outside any condition, so the
  // order of hooks holds. Putting this key row behind a condition would break that.
  return (
    <Box style={[styles.panel, { paddingHorizontal: phone ? 4 : 10 }]}>
      {phone && episode.overview !== "" && (
        <T size={14} weight="500" color={colors.textSoft} style={styles.overview}>
          {episode.overview}
        </T>
      )}
      {hasMedia(episode) && (
        <SourceVersions
          title={title}
          episodeId={episode.id}
          heading={`Versions for ${episodeTag(episode, String)}`}
          embedded
        />
      )}
      <FocusTrap ways={useLineWays()} style={styles.keys}>
        <Keycap
          name="play episode"
          size="lg"
          icon={coming ? undefined : "play"}
          variant={coming ? "default" : "primary"}
          label={coming ?? (begun ? "Resume episode" : "Play episode")}
          disabled={coming !== undefined}
          grow={phone}
          style={styles.play}
          onPress={() => actions.play(episode)}
        />
        {phone && hasMedia(episode) && DownloadKey && (
          <DownloadKey titleId={title.id} episodeId={episode.id} label name={`episode ${number}`} />
        )}
        {phone && hasMedia(episode) && <EpisodeWatchedButton episode={episode} size="lg" />}
      </FocusTrap>
    </Box>
  );
};

/**
 * The keys wrap onto further lines when they do not fit side by side.
 */
const styles = StyleSheet.create({
  panel: { gap: 16, paddingBottom: 10 },
  overview: { lineHeight: 21 },
  keys: { flexDirection: "row", flexWrap: "wrap", gap: 10 },
  // On phones it has a line of its own.
  play: { flexBasis: "auto" },
});
