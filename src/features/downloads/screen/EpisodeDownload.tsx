/*
 * Draws one episode as a row: a large press area that opens the title's page at this episode, then
 * a key to send it to another device and a key to play it offline. The item gives the state,
 * progress and fallback picture, while the episode gives name, code and still once it is known.
 * Status text and progress bar are built once and placed by layout, under the name on a phone and
 * in their own column elsewhere.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import { episodeCode } from "../../../lib/episodeCode";
import { useRouter } from "../../../navigation/Router";
import type { DownloadItem, DownloadSync } from "../../../source/contract/downloads";
import type { Episode, Title } from "../../../source/contract/titles";
import { Art } from "../../../ui/art/Art";
import { Keycap } from "../../../ui/kit/Keycap";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Tap } from "../../../ui/press/Tap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { focusRing } from "../../../ui/theme/focusLook";
import { colors } from "../../../ui/theme/tokens";
import { AlsoOn } from "../devices/AlsoOn";
import { SendToKey } from "../devices/SendToKey";
import { usePlayDownload } from "../usePlayDownload";
import { episodeStatus, subtitleTag } from "./episodeDownloadTexts";

/**
 * These props go through memo's shallow comparison, so a row is spared a new draw by its parent
 * only while all four keep their identity.
 */
type EpisodeDownloadProps = {
  item: DownloadItem;
  title: Title;
  /** Undefined until it is known. */
  episode: Episode | undefined;
  others: DownloadSync;
};

/** An episode that this device keeps, or that is on its way. */
export const EpisodeDownload = memo(({ item, title, episode, others }: EpisodeDownloadProps) => {
  const { navigate } = useRouter();
  const play = usePlayDownload();
  const { accent } = useTheme();
  const { phone } = useLayout();
  const { episodeId, state, progress } = item;
  // A name of blanks trims to an empty string, so the fallbacks below use || where ?? would let it
  // through.
  const name = episode?.name.trim();
  const isDone = state === "done";
  // Used twice, as the visible text and inside the row's accessibility label, so a screen reader
  // hears the state along with the name.
  const status = episodeStatus(item);
  const subtitles = subtitleTag(item);
  // Season 1, number 0 stands in until the episode is known, so the code line is filled from the
  // first draw.
  const code = episodeCode(episode ?? { seasonNumber: 1, number: 0 });
  // Without an episode name, the target carries the series' name, whereas the row itself shows
  // "Episode".
  const target = { titleId: title.id, episodeId, name: name || title.name };

  // Green marks only a finished download; in other states, failed included, the bar is given no
  // colour of its own and the status text carries the red.
  const bar = <ProgressBar value={progress} height={phone ? 3 : 5} color={isDone ? colors.success : undefined} />;
  const statusText = (
    <T mono size={10} lines={phone ? 1 : 2} color={state === "failed" ? colors.danger : colors.muted}>
      {status}
    </T>
  );
  // The send and play keys stand beside the Tap, not inside it, so pressing them doesn't open the
  // page. The page opens in any state, but play waits for "done". In the Tap's style list unscaled
  // must stay last, since its empty transform has to override one set by an earlier style.
  return (
    <Box
      testID="episode-download"
      style={[styles.row, state === "downloading" && { borderColor: accent.color, backgroundColor: accent.glow(0.1) }]}
    >
      <Tap
        role="button"
        accessibilityLabel={`${name || "Episode"}, ${status}`}
        onPress={() => navigate({ name: "title", id: title.id, episodeId })}
        style={({ hovered, focused }) => [
          styles.main,
          hovered && styles.hovered,
          focusRing(focused, accent.color),
          styles.unscaled,
        ]}
      >
        <Art
          uri={episode?.still ?? item.image}
          width={86}
          height={48}
          radius={8}
          opacity={isDone || state === "downloading" ? 1 : 0.5}
        />
        <Box style={styles.texts}>
          <T mono size={10} weight="700" color={accent.color}>
            {code}
          </T>
          <T weight="700" lines={1}>
            {name || "Episode"}
          </T>
          {phone && statusText}
          <AlsoOn others={others} target={target} />
          {phone && bar}
        </Box>
        {!phone && (
          <Box style={styles.progress}>
            {bar}
            {statusText}
          </Box>
        )}
        {!phone && (
          <T mono size={10} weight="700" lines={1} color={subtitles.color} style={styles.subtitles}>
            {subtitles.text}
          </T>
        )}
      </Tap>
      <SendToKey others={others} target={target} size="sm" />
      <Keycap
        size="sm"
        icon="play"
        accessibilityLabel={`Play ${name || "episode"} offline`}
        disabled={!isDone}
        onPress={() => play(item)}
      />
    </Box>
  );
});

/**
 * The row has a transparent border at rest, so the accent border of a running download changes its
 * colour without shifting the layout. The subtitle tag's fixed width keeps the columns of
 * neighbouring rows in line.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    padding: 8,
    borderWidth: 1,
    borderRadius: 14,
    borderColor: "transparent",
  },
  main: {
    flexDirection: "row",
    alignItems: "center",
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    gap: 12,
    borderRadius: 10,
  },
  // Larger, so wide a row would cover the button beside it.
  unscaled: { transform: [] },
  hovered: { backgroundColor: "rgba(255,255,255,0.05)" },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 120, maxWidth: 300, gap: 4 },
  progress: { flexGrow: 1, flexShrink: 1, flexBasis: 110, gap: 6 },
  subtitles: { width: 104, textAlign: "right" },
});
