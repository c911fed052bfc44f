/*
 * Draws the two lines of buttons on an episode's panel: play, mark and download above, the
 * neighbours below. What the episode is decides the rest: one still to come has a disabled play
 * button that says so, and one without media has nothing to mark or download.
 */
import { StyleSheet } from "react-native";
import { episodeComing, hasMedia } from "../../../../cards/titleRules";
import { useFeatureParts } from "../../../../navigation/parts/useFeatureParts";
import { useRouter } from "../../../../navigation/Router";
import type { Episode, Title } from "../../../../source/contract/titles";
import { FocusTrap } from "../../../../ui/focus/FocusTrap";
import { useLineWays } from "../../../../ui/focus/useLineWays";
import { Keycap } from "../../../../ui/kit/Keycap";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { EpisodeWatchedButton } from "../parts/EpisodeWatchedButton";
import { stoppedAt } from "./episodeRules";
import { useGoToEpisode } from "./useGoToEpisode";

/**
 * A neighbour is left out at the ends of the list, and its button is then disabled but stays in
 * place.
 */
type EpisodeButtonsProps = { series: Title; episode: Episode; previous?: Episode; next?: Episode };

export const EpisodeButtons = ({ series, episode, previous, next }: EpisodeButtonsProps) => {
  const { phone } = useLayout();
  const { navigate } = useRouter();
  const go = useGoToEpisode(series.id);
  // Both lines get the same ways, so focus is handled alike in them.
  const ways = useLineWays();
  // The download key comes from a feature that may not be there, so it is tested before it is
  // drawn.
  const { DownloadKey } = useFeatureParts();
  // Undefined once the episode can be played, otherwise the text for the button. It takes
  // precedence over "Resume" and "Play episode", disables the button and keeps it from asking for
  // focus.
  const coming = episodeComing(episode);

  // The check in onPress repeats disabled because the types still allow undefined there, and go
  // needs an episode.
  const goKey = (label: string, to: Episode | undefined) => ({
    label,
    size: "sm" as const,
    disabled: !to,
    onPress: () => to && go(to),
  });

  return (
    <>
      <FocusTrap ways={ways} style={styles.line}>
        <Keycap
          name="play"
          testID="episode-page-play"
          icon="play"
          variant="primary"
          size="lg"
          label={coming ?? (stoppedAt(episode) > 0 ? "Resume" : "Play episode")}
          grow={phone}
          disabled={coming !== undefined}
          preferFocus={!coming}
          onPress={() => navigate({ name: "play", id: series.id, episodeId: episode.id })}
        />
        {hasMedia(episode) && <EpisodeWatchedButton episode={episode} size="lg" />}
        {hasMedia(episode) && DownloadKey && <DownloadKey titleId={series.id} episodeId={episode.id} name="episode" />}
      </FocusTrap>
      <FocusTrap ways={ways} style={styles.line}>
        <Keycap icon="chevronLeft" {...goKey("Previous", previous)} />
        <Keycap iconRight="chevronRight" {...goKey("Next episode", next)} />
      </FocusTrap>
    </>
  );
};

const styles = StyleSheet.create({ line: { flexDirection: "row", gap: 10 } });
