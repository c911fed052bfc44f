/*
 * Draws the glass panel at the top of an episode's page: a link to the series, the name, the
 * facts, the text with the progress, and the buttons. It takes the same props as EpisodeButtons
 * and passes them on whole, reading just the series and the episode for itself. The order of the
 * text and the buttons depends on the height of the window.
 */
import type { ComponentProps } from "react";
import { StyleSheet } from "react-native";
import { isWatched } from "../../../../cards/titleRules";
import { formatClock } from "../../../../lib/clock";
import { episodeCode } from "../../../../lib/episodeCode";
import { useRouter } from "../../../../navigation/Router";
import { addressOf } from "../../../../navigation/routes/addressOf";
import { Chip } from "../../../../ui/kit/Chip";
import { Eyebrow } from "../../../../ui/kit/Eyebrow";
import { Glass } from "../../../../ui/kit/Glass";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Tap } from "../../../../ui/press/Tap";
import { Box } from "../../../../ui/primitives/Box";
import { Heading } from "../../../../ui/primitives/Heading";
import { T } from "../../../../ui/primitives/T";
import { useTheme } from "../../../../ui/theme/appearance";
import { focusRing } from "../../../../ui/theme/focusLook";
import { colors } from "../../../../ui/theme/tokens";
import { ProgressBarInline } from "../overview/ProgressBarInline";
import { AboutText } from "../parts/AboutText";
import { EpisodeButtons } from "./EpisodeButtons";
import { episodeArea } from "./episodeArea";
import { episodeFacts, stoppedAt } from "./episodeRules";

/** What an episode is, and the buttons that play it. */
export const EpisodePanel = (props: ComponentProps<typeof EpisodeButtons>) => {
  // The props are kept as one object because previous and next are only passed through to the
  // buttons.
  const { series, episode } = props;
  const page = useLayout();
  const { navigate } = useRouter();
  const { accent } = useTheme();
  // Phone and low are separate: either one makes the padding and the heading smaller, but low
  // alone tightens the gap and moves the text below the buttons.
  const { phone, low } = page;
  const facts = episodeFacts(episode, series);
  // Zero means that there is nothing to resume, and then the bar and its label are left out. The
  // buttons use the same function for "Resume", so the two agree. The label itself shows the time
  // from progressSec: 900 seconds give "STOPPED AT 15:00".
  const share = stoppedAt(episode);
  // In a low window the buttons come first, or they would be out of sight.
  const about = (
    <>
      {episode.overview !== "" && <AboutText name={episode.name} text={episode.overview} />}
      {share > 0 && (
        <Box style={styles.progress}>
          <ProgressBarInline value={share} />
          <T mono size={11} weight="700" color={colors.textSoft}>
            {`STOPPED AT ${formatClock(episode.progressSec ?? 0)}`}
          </T>
        </Box>
      )}
    </>
  );

  // The element made above is placed once, before the buttons or after them, never in both. The
  // link's href and its onPress name the same route, so opening it in a new tab and pressing it
  // lead to the same page.
  return (
    <Glass
      live
      alpha={0.42}
      blur={24}
      padding={phone || low ? 16 : 24}
      style={{ width: episodeArea(page).panelWidth, gap: low ? 12 : 16 }}
    >
      <Tap
        role="link"
        accessibilityLabel={`Open ${series.name}`}
        href={addressOf({ name: "title", id: series.id })}
        onPress={() => navigate({ name: "title", id: series.id })}
        style={({ focused }) => [styles.series, focusRing(focused, accent.color)]}
      >
        <Eyebrow dot={accent.color} color={accent.color}>
          {`${series.name.toUpperCase()} · ${episodeCode(episode)}`}
        </Eyebrow>
      </Tap>
      <Heading level={1} size={phone || low ? 26 : 36} testID="episode-title">
        {episode.name}
      </Heading>
      {facts.length > 0 && (
        <Box style={styles.chips}>
          {facts.map((fact) => (
            <Chip key={fact} label={fact} />
          ))}
          {isWatched(episode) && <Chip label="✓ WATCHED" color={colors.success} />}
        </Box>
      )}
      {!low && about}
      <EpisodeButtons {...props} />
      {low && about}
    </Glass>
  );
};

/**
 * flex-start keeps the link as wide as its text. Without it the link would stretch over the panel,
 * and its focus ring with it.
 */
const styles = StyleSheet.create({
  series: { alignSelf: "flex-start", borderRadius: 6 },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  progress: { gap: 8 },
});
